import { randomUUID } from "node:crypto";
import type { Page } from "@playwright/test";

/** An address that nobody has an account for yet. */
export const newEmail = () => `${randomUUID()}@mail.example`;

/** The code that was last e-mailed to an address. */
export async function mailedCode(page: Page, email: string): Promise<string> {
  const reply = await page.request.get("/api/test/mails");
  const mails: { to: string; code: string }[] = await reply.json();
  return mails.findLast(({ to }) => to === email)?.code ?? "";
}
