import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    include: ["src/**/*.test.ts", "site/**/*.test.ts"],
    unstubGlobals: true,
    // A busy machine is no fault of the code.
    testTimeout: 20_000,
    setupFiles: ["src/platform/browser/testServices.ts"],
  },
});
