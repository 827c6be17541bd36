import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";
import { report } from "./measure";

/** Measures the bundles of the last build. */
export function measureBundles(): void {
  report("scripts of the browser's first page", firstPageMegabytes(), 2, "MB");
  report("bytecode for Android", megabytes("dist/android/_expo/static/js/android"), 5, "MB");
}

function megabytes(folder: string): number {
  const sizes = readdirSync(folder).map((file) => statSync(join(folder, file)).size);
  return sizes.reduce((sum, size) => sum + size, 0) / 1e6;
}

function firstPageMegabytes(): number {
  const page = readFileSync("dist/web/index.html", "utf8");
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)];
  return scripts.reduce((sum, [, path]) => sum + statSync(`dist/web${path}`).size, 0) / 1e6;
}
