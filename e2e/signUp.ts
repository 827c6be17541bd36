import { expect, type Page } from "@playwright/test";
import { mailedCode } from "./mail";

export const PASSWORD = "correct horse";

export async function signUp(page: Page, email: string): Promise<void> {
  await page.goto("/signin?mode=signup");
  await page.getByTestId("signup-email").fill(` ${email.toUpperCase()} `);
  await page.getByTestId("signup-password").fill(PASSWORD);
  await page.getByTestId("signup-password-repeat").fill(PASSWORD);
  await page.getByTestId("signup-continue").click();
  await page.getByTestId("signup-code").fill(await mailedCode(page, email));
  await page.getByTestId("signup-confirm").click();
  await expect(page.getByTestId("signin-done-email")).toHaveText(`Signed in as ${email}.`);
}

/** A call of the account service, past the app. */
export async function post(page: Page, path: string, data: object) {
  return (await page.request.post(`/api/auth/${path}`, { data })).json();
}
