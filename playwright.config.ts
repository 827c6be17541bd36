import { defineConfig } from "@playwright/test";
import { chromiumPath } from "./e2e/chromium";

const PORT = Number(process.env.PORT ?? 4399);

export default (async () =>
  defineConfig({
    testDir: "e2e",
    fullyParallel: false,
    forbidOnly: Boolean(process.env.CI),
    reporter: "list",
    // A busy machine is no fault of the app.
    timeout: 90_000,
    expect: { timeout: 15_000 },
    use: {
      baseURL: `http://localhost:${PORT}`,
      viewport: { width: 390, height: 844 },
      locale: "en-US",
      launchOptions: { executablePath: await chromiumPath() },
      trace: "retain-on-failure",
    },
    webServer: {
      command: "tsx site/start.ts",
      env: { PORT: String(PORT) },
      port: PORT,
    },
  }))();
