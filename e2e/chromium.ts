import { existsSync } from "node:fs";

/** The browser that the tests run in: CHROMIUM_PATH, or the one that a package ships for Linux. */
export async function chromiumPath(): Promise<string> {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  // Has the package unpack the libraries it needs as well, for machines without them.
  process.env.AWS_LAMBDA_JS_RUNTIME ??= "nodejs20.x";
  if (existsSync("/etc/fonts")) process.env.FONTCONFIG_PATH ??= "/etc/fonts";
  const { default: chromium } = await import("@sparticuz/chromium");
  return chromium.executablePath();
}
