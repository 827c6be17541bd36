import { readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { report } from "./measure";

/** Measures the bundles of the last build. */
export function measureBundles(): void {
  report("bundle for the browser", megabytes("dist/web/_expo/static/js/web"), 2, "MB");
  report("bytecode for Android", megabytes("dist/android/_expo/static/js/android"), 5, "MB");
}

function megabytes(folder: string): number {
  const sizes = readdirSync(folder).map((file) => statSync(join(folder, file)).size);
  return sizes.reduce((sum, size) => sum + size, 0) / 1e6;
}
