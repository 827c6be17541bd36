import { median } from "../src/backtest/median";

/** Runs a task until its timing settles and gives the median in milliseconds. */
export async function medianMs(task: () => unknown, runs = 200): Promise<number> {
  const times: number[] = [];
  for (let run = -20; run < runs; run++) {
    const start = performance.now();
    await task();
    if (run >= 0) times.push(performance.now() - start);
  }
  return median(times) ?? Number.NaN;
}

/** Prints a figure beside its goal. One that misses it fails the whole run. */
export function report(name: string, figure: number, most: number, unit = "ms"): void {
  const isMet = figure <= most;
  if (!isMet) process.exitCode = 1;
  const found = `${figure.toFixed(3)} ${unit}`.padStart(12);
  console.log(`${name.padEnd(48)} ${found}  (at most ${most} ${unit})${isMet ? "" : "  MISSED"}`);
}
