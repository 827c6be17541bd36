import type { Page } from "@playwright/test";

/** Where parts of the page begin, by their identifiers. */
export function places(page: Page, parts: string): Promise<Record<string, number>> {
  return page
    .locator(parts)
    .evaluateAll((found) =>
      Object.fromEntries(
        found.map((part) => [
          (part as HTMLElement).dataset.testid,
          Math.round(part.getBoundingClientRect().top),
        ]),
      ),
    );
}
