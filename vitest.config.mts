import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    include: ["src/**/*.test.ts", "site/**/*.test.ts"],
    unstubGlobals: true,
    setupFiles: ["src/platform/browser/testServices.ts"],
  },
});
