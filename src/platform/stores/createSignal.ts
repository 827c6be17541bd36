/** Tells listeners about something; one that throws doesn't keep it from the others. */
interface Signal<News extends unknown[]> {
  tell(...news: News): void;
  /** Gives the operation that stops listening. */
  listen(listener: (...news: News) => void): () => void;
}

export function createSignal<News extends unknown[]>(): Signal<News> {
  const listeners = new Set<(...news: News) => void>();
  return {
    tell(...news) {
      for (const listener of [...listeners]) {
        try {
          listener(...news);
        } catch {
          // Its own fault; the next one still hears.
        }
      }
    },
    listen(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
