/** What a task costs by itself: its quickest run, since other work on the machine only adds to it. */
export async function quickestMs(task: () => unknown, runs = 500): Promise<number> {
  let quickest = Number.POSITIVE_INFINITY;
  for (let run = 0; run < runs; run++) {
    const start = performance.now();
    await task();
    quickest = Math.min(quickest, performance.now() - start);
  }
  return quickest;
}

/** Prints a figure beside its goal. One that misses it fails the whole run. */
export function report(name: string, figure: number, most: number, unit = "ms"): void {
  const isMet = figure <= most;
  if (!isMet) process.exitCode = 1;
  const found = `${figure.toFixed(3)} ${unit}`.padStart(12);
  console.log(`${name.padEnd(48)} ${found}  (at most ${most} ${unit})${isMet ? "" : "  MISSED"}`);
}
