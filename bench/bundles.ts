import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";

const BUNDLES = {
  browser: "dist/web/_expo/static/js/web",
  Android: "dist/android/_expo/static/js/android",
};

/** Prints how large the bundles of the last build are. */
export function measureBundles(): void {
  for (const [name, folder] of Object.entries(BUNDLES)) {
    const code = readdirSync(folder).map((file) => readFileSync(join(folder, file)));
    const kb = (bytes: number) => `${Math.round(bytes / 1024)} KB`;
    const size = code.reduce((sum, file) => sum + file.length, 0);
    const packed = code.reduce((sum, file) => sum + gzipSync(file).length, 0);
    console.log(`${name} bundle: ${kb(size)}, compressed ${kb(packed)}`);
  }
}
