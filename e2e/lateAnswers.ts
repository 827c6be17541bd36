import type { Page, Route } from "@playwright/test";

/** Holds back what the site has answered until the function that it gives is called. */
export async function holdAnswers(
  page: Page,
  path: string,
  options: { times?: number } = {},
): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const hold = async (route: Route) => {
    const response = await route.fetch();
    await released;
    await route.fulfill({ response });
  };
  await page.route(path, hold, options);
  return release;
}

/** Loses the next answer on its way: the site has done what was asked. */
export async function loseAnswer(page: Page, path: string): Promise<void> {
  await page.route(
    path,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
}
