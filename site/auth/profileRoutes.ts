/*
 * Changes the signed-in user's profile and deletes the account. A profile needs a valid name and
 * colour, while a missing or unknown language or theme keeps the present one. Deleting asks for
 * the password and code again, then ends the sessions, removes the account and erases its bots.
 */
import { Hono } from "hono";
import { normalizeDisplayName } from "../../src/accounts/profile/displayName";
import { AVATAR_COLORS } from "../../src/accounts/profile/profile";
import { asOneOf } from "../../src/platform/fields";
import { refuse } from "../refuse";
import type { AuthDesk } from "./AuthDesk";
import { textsOf } from "./input";

export function profileRoutes(desk: AuthDesk): Hono {
  const app = new Hono();

  app.on(["PUT", "POST"], ["/profile", "/import"], async (c) => {
    const { user } = desk.account(c);
    const text = await textsOf(c);
    const name = normalizeDisplayName(text("displayName"));
    const avatarColor = asOneOf(text("avatarColor"), AVATAR_COLORS);
    // Both are checked before anything is written, so a refused request leaves the profile as it
    // was.
    if (!name.ok || avatarColor === null) return refuse(400, "invalid_profile");
    user.displayName = name.value;
    user.avatarColor = avatarColor;
    // Only a device's own profile, taken over into a new account, brings these.
    user.locale = asOneOf(text("locale"), ["en", "zh-CN"]) ?? user.locale;
    user.theme = asOneOf(text("theme"), ["dark", "light"]) ?? user.theme;
    return c.json({ ok: true, user });
  });

  app.post("/account", async (c) => {
    const account = desk.account(c);
    const text = await textsOf(c);
    if (text("action") !== "delete") refuse(400, "invalid_action");
    // Has to stay ahead of the steps below, as it is what stops a request with a wrong password or
    // code.
    desk.identify(account.user.email, text("password"), text("code"));
    desk.signOutElsewhere(c, account);
    // Detaches the visitor first, so that it isn't left with the id of a deleted account.
    desk.visitor(c).userId = null;
    desk.accounts.delete(account);
    desk.site.bots.erase(account.user.id);
    return c.json({ ok: true });
  });

  return app;
}
