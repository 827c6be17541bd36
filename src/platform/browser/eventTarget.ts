type Listener = (event: { type: string }) => void;

/** Takes listeners by the type of event, as a page's window and document do. */
export function eventTarget() {
  const listeners = new Map<string, Set<Listener>>();
  return {
    addEventListener(type: string, listener: Listener): void {
      const known = listeners.get(type);
      if (known) known.add(listener);
      else listeners.set(type, new Set([listener]));
    },
    removeEventListener(type: string, listener: Listener): void {
      listeners.get(type)?.delete(listener);
    },
    dispatchEvent(event: { type: string }): boolean {
      for (const listener of [...(listeners.get(event.type) ?? [])]) listener(event);
      return true;
    },
  };
}
