import { type Context, Hono } from "hono";
import { refuse } from "../refuse";
import type { AuthDesk } from "./AuthDesk";
import { textsOf } from "./input";

/** Moves what the bot server keeps for a device into the account, all of it or nothing. */
export function moveRoutes(desk: AuthDesk): Hono {
  const app = new Hono();

  const deviceData = (c: Context) => {
    const { bots, wallet } = desk.site.bots.of(desk.visitor(c).key);
    if (bots.length === 0 && !wallet) return null;
    const running = bots.filter((bot) => bot.record.status === "running").length;
    return { bots: bots.length, running, wallet };
  };

  app.get("/", (c) => {
    desk.account(c);
    return c.json({ ok: true, browser: deviceData(c), open: null });
  });

  app.post("/", async (c) => {
    const { user } = desk.account(c);
    const which = (await textsOf(c))("which");
    if (which !== "browser" || !deviceData(c)) refuse(409, "nothing_to_move");
    const refusal = desk.site.bots.moveOwner(desk.visitor(c).key, user.id);
    if (refusal) refuse(409, refusal, { open: false, moved: false });
    return c.json({ ok: true, accountIds: {} });
  });

  // No bot of this site trades on a trading account.
  app.post("/stop", (c) => c.json({ ok: true }));

  return app;
}
