import { randomUUID } from "node:crypto";
import { expect, type Page } from "@playwright/test";

export const PASSWORD = "correct horse";

/** An address that nobody has an account for yet. */
export const newEmail = () => `${randomUUID()}@mail.example`;

/** The code that was last e-mailed to an address. */
export async function mailedCode(page: Page, email: string): Promise<string> {
  const reply = await page.request.get("/api/test/mails");
  const mails: { to: string; code: string }[] = await reply.json();
  return mails.findLast(({ to }) => to === email)?.code ?? "";
}

/** Signs up as a user does, as far as the e-mailed code. */
export async function beginSignUp(page: Page, email: string): Promise<void> {
  await page.goto("/signin?mode=signup");
  await page.getByTestId("signup-email").fill(` ${email.toUpperCase()} `);
  await page.getByTestId("signup-password").fill(PASSWORD);
  await page.getByTestId("signup-password-repeat").fill(PASSWORD);
  await page.getByTestId("signup-continue").click();
  await page.getByTestId("signup-code").fill(await mailedCode(page, email));
}

export async function signUp(page: Page, email: string): Promise<void> {
  await beginSignUp(page, email);
  await page.getByTestId("signup-confirm").click();
  await expect(page.getByTestId("signin-done-email")).toHaveText(`Signed in as ${email}.`);
}

/** A call of the account service, past the app. */
export async function post(page: Page, path: string, data: object) {
  return (await page.request.post(`/api/auth/${path}`, { data })).json();
}

/** Signs the page's user in to a new account, past the app. */
export async function enterNewAccount(page: Page, email: string): Promise<void> {
  await post(page, "signup/start", { email, password: PASSWORD, locale: "en" });
  await post(page, "signup/confirm", { code: await mailedCode(page, email), locale: "en" });
}
