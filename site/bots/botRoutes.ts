import { type Context, Hono } from "hono";
import type { ServerBotStatus } from "../../src/bots/botRecords";
import {
  SIM_WALLET_CURRENCY,
  SIM_WALLET_MAX,
  SIM_WALLET_MIN,
} from "../../src/bots/wallet/simWallet";
import { asNumber, asRecord, type Fields } from "../../src/platform/fields";
import { siteNow } from "../market/clock";
import type { Site } from "../site";
import { ownerCheck, ownerOf } from "../visitors";
import { activeBots } from "./BotBooks";
import { createBot } from "./createBot";
import { refuse } from "./refuse";
import { runBots } from "./runBots";
import { sentSummary } from "./sentSummary";

const MAX_EVENTS = 1000;

type Action = "pause" | "resume" | "stop";

const ACTIONS: Record<Action, { from: ServerBotStatus[]; to: ServerBotStatus }> = {
  pause: { from: ["running"], to: "paused" },
  resume: { from: ["paused"], to: "running" },
  stop: { from: ["running", "paused"], to: "stopping" },
};

/** The bot server, below "/api/bots". It moves an owner's bots on whenever they are looked at. */
export function botRoutes(site: Site): Hono {
  const app = new Hono();
  const ownerKey = (c: Context) => ownerOf(site.visitors.of(c));
  const bookOf = (c: Context) => site.bots.of(ownerKey(c));
  const botOf = (c: Context) =>
    bookOf(c).bots.find((bot) => bot.record.id === c.req.param("id")) ?? refuse(404, "not_found");

  app.use(ownerCheck(site.visitors), async (_, next) => {
    if (site.scenario.botServer.mode === "failing") refuse(503, "unavailable");
    return next();
  });
  app.get("/", async (c, next) => {
    const { mode } = site.scenario.botServer;
    if (mode === "on") return next();
    return c.json({ enabled: false, serverBots: mode === "hidden" || bookOf(c).bots.length > 0 });
  });
  app.use(async (_, next) => {
    if (site.scenario.botServer.mode !== "on") refuse(404, "runner_off");
    return next();
  });

  app.get("/", (c) => {
    const book = bookOf(c);
    runBots(site, book);
    const positions = book.bots.flatMap(({ record, run }) => {
      if (!run) return [];
      const { markPrice, positions } = sentSummary(run.summary);
      return [[record.id, { markPrice, positions }]];
    });
    return c.json({
      enabled: true,
      bots: book.bots.map((bot) => bot.record),
      wallet: book.wallet,
      positions: Object.fromEntries(positions),
    });
  });

  app.post("/", async (c) => {
    const { record } = createBot(site, bookOf(c), await bodyOf(c));
    return c.json({ bot: record }, 201);
  });

  app.put("/wallet", async (c) => {
    const amount = asNumber((await bodyOf(c)).startingBalanceUsd);
    if (amount === null || amount < SIM_WALLET_MIN || amount > SIM_WALLET_MAX) {
      refuse(400, "invalid_input");
    }
    const book = bookOf(c);
    if (activeBots(book.bots).length > 0) refuse(409, "active_bots");
    book.wallet = {
      balanceUsd: amount,
      startingBalanceUsd: amount,
      setAt: new Date(siteNow(site)).toISOString(),
      currency: SIM_WALLET_CURRENCY,
    };
    return c.json({ wallet: book.wallet });
  });

  app.get("/me", (c) => c.json({ export: bookOf(c) }));

  app.delete("/me", (c) => {
    const deleted = { bots: bookOf(c).bots.length };
    site.bots.erase(ownerKey(c));
    return c.json({ deleted });
  });

  app.get("/:id", (c) => {
    const bot = botOf(c);
    runBots(site, bookOf(c));
    return c.json({
      bot: bot.record,
      summary: bot.run && sentSummary(bot.run.summary),
      orders: [],
    });
  });

  app.post("/:id/:action{pause|resume|stop}", (c) => {
    const { record, events } = botOf(c);
    const kind = c.req.param("action") as Action;
    const { from, to } = ACTIONS[kind];
    if (!from.includes(record.status)) refuse(409, "invalid_state");
    if (kind !== "stop" && events.length >= MAX_EVENTS) refuse(409, "event_limit");
    events.push({ kind, atMs: siteNow(site) });
    record.status = to;
    return c.json({ bot: record });
  });

  return app;
}

async function bodyOf(c: Context): Promise<Fields> {
  return asRecord(await c.req.json().catch(() => null)) ?? refuse(400, "invalid_input");
}
