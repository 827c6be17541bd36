/** Runs a task until its timing settles and gives the median in milliseconds. */
export function medianMs(task: () => void, runs = 200): number {
  for (let i = 0; i < 20; i += 1) task();
  const times = Array.from({ length: runs }, () => {
    const start = performance.now();
    task();
    return performance.now() - start;
  }).sort((a, b) => a - b);
  return times[Math.floor(runs / 2)] ?? Number.NaN;
}

export function report(name: string, ms: number, limitMs: number): void {
  console.log(`${name.padEnd(48)} ${ms.toFixed(3)} ms  (at most ${limitMs} ms)`);
}
