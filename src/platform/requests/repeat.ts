/**
 * Runs an attempt, waits as many milliseconds as it answers, and runs the next, until it answers null
 * or is stopped. An attempt whose signal is aborted has been stopped and must change nothing any more.
 */
export function repeat(attempt: (signal: AbortSignal) => Promise<number | null>): () => void {
  const cycle = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const run = async () => {
    const pauseMs = await attempt(cycle.signal);
    if (pauseMs !== null && !cycle.signal.aborted) timer = setTimeout(run, pauseMs);
  };
  void run();
  return () => {
    cycle.abort();
    clearTimeout(timer);
  };
}
