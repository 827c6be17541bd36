/*
 * Tells who is signed in, signs visitors in and signs them out. The visitor's userId carries the
 * session: the desk handles it at sign-in, and signing out sets it to null.
 */
import { Hono } from "hono";
import { asRecord } from "../../src/platform/fields";
import type { AuthDesk } from "./AuthDesk";
import { emailOf, textsOf } from "./input";

export function signInRoutes(desk: AuthDesk): Hono {
  const app = new Hono();

  app.get("/session", (c) => {
    // A visitor who isn't signed in and one whose account is gone both give undefined, and JSON
    // then leaves the user out.
    const user = desk.accounts.byId(desk.visitor(c).userId)?.user;
    const signedIn = user !== undefined;
    return c.json({ ok: true, enabled: true, available: true, google: false, signedIn, user });
  });

  app.post("/login", async (c) => {
    const text = await textsOf(c);
    const email = emailOf(text("email"));
    const { account, usedBackupCode } = desk.identify(email, text("password"), text("code"));
    return c.json(desk.signIn(c, account, usedBackupCode));
  });

  app.post("/signout", async (c) => {
    const body = asRecord(await c.req.json().catch(() => null));
    const visitor = desk.visitor(c);
    const account = desk.accounts.byId(visitor.userId);
    // Only the boolean true counts, which is why the body is read directly and not through
    // textsOf.
    if (body?.everywhere === true && account) desk.signOutElsewhere(c, account);
    visitor.userId = null;
    return c.json({ ok: true });
  });

  return app;
}
