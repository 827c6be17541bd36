/** The least of several measures: other work on the machine only adds to what something costs. */
export async function leastOf(runs: number, measure: () => Promise<number>): Promise<number> {
  let least = Number.POSITIVE_INFINITY;
  for (let run = 0; run < runs; run++) least = Math.min(least, await measure());
  return least;
}

/** What a task costs by itself. */
export function quickestMs(task: () => unknown): Promise<number> {
  return leastOf(500, async () => {
    const start = performance.now();
    await task();
    return performance.now() - start;
  });
}

/** Prints a figure beside its goal. One that misses it fails the whole run. */
export function report(name: string, figure: number, most: number, unit = "ms"): void {
  const isMet = figure <= most;
  if (!isMet) process.exitCode = 1;
  const found = `${figure.toFixed(3)} ${unit}`.padStart(12);
  console.log(`${name.padEnd(48)} ${found}  (at most ${most} ${unit})${isMet ? "" : "  MISSED"}`);
}
