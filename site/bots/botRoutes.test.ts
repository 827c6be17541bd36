import { Hono } from "hono";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { CreateBotInput } from "../../src/bots/botRecords";
import { createBody } from "../../src/bots/server/createBody";
import { ServerBots } from "../../src/bots/server/ServerBots";
import { OWNER_HEADER } from "../../src/platform/requests/ownerFetch";
import { createSite, type Site } from "../site";
import { botRoutes } from "./botRoutes";

let site: Site;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-03-10T15:07:31Z") });
  site = createSite();
});

afterEach(() => {
  vi.useRealTimers();
});

/** The app's client on a device of its own, which keeps the cookie that it gets. */
function newClient(headers: Record<string, string> = {}): ServerBots {
  const api = new Hono().route("/api/bots", botRoutes(site));
  let cookie = "";
  return new ServerBots(async (path, init) => {
    const reply = await api.request(String(path), { ...init, headers: { ...headers, cookie } });
    cookie = reply.headers.get("set-cookie")?.split(";")[0] ?? cookie;
    return reply;
  });
}

const newBot = (changes: Partial<CreateBotInput> = {}) =>
  createBody({
    name: "Gold",
    strategyId: "grid",
    symbol: "XAUUSD",
    presetId: "grid-balanced",
    params: { gridCount: 40, bandPct: 4 },
    investment: 1000,
    ...changes,
  });

test("a bot trades from its creation to its stop and then gives its money back", async () => {
  const client = newClient();
  await client.setWallet(5000);
  const body = newBot();
  const made = await client.create(body);
  const again = await client.create(body);
  if (!made.ok || !again.ok) throw new Error("refused");
  const { id } = made.bot;
  expect(again.bot.id).toBe(id);
  await client.refresh();
  expect(client.snapshot()).toMatchObject({ bots: [{ id }], wallet: { balanceUsd: 4000 } });

  vi.setSystemTime(new Date("2026-03-12T09:00:00Z"));
  expect(await client.detail(id)).toMatchObject({
    bot: { status: "running", lastRunAt: "2026-03-12T09:00:00.000Z" },
    summary: { waiting: false, gap: false, markFromQuote: true },
  });

  vi.setSystemTime(new Date("2026-03-14T09:00:00Z"));
  expect(await client.detail(id)).toMatchObject({ summary: { markFromQuote: false } });

  expect(await client.action(id, "pause")).toMatchObject({ bot: { status: "paused" } });
  expect(await client.action(id, "pause")).toMatchObject({ code: "invalid_state" });
  expect(await client.action(id, "stop")).toMatchObject({ bot: { status: "stopping" } });
  await client.refresh();
  const { bots, wallet } = client.snapshot();
  expect(bots[0]?.status).toBe("stopped");
  expect(bots[0]?.pnlUsd).not.toBe(0);
  expect(wallet?.balanceUsd).toBeCloseTo(5000 + (bots[0]?.pnlUsd ?? 0), 2);
});

test("refuses what it can't run", async () => {
  const client = newClient();
  expect(await client.create(newBot())).toMatchObject({ code: "wallet_not_set" });
  await client.setWallet(2500);
  expect(await client.create(newBot({ params: { gridCount: 10 } }))).toMatchObject({
    code: "invalid_input",
    message: expect.stringMatching(/: gridRange$/),
  });
  expect(await client.create(newBot({ investment: 3000 }))).toMatchObject({
    code: "insufficient_balance",
  });
  for (let made = 0; made < 20; made++) await client.create(newBot({ investment: 100 }));
  expect(await client.create(newBot({ investment: 100 }))).toMatchObject({ code: "bot_limit" });
  expect(await client.setWallet(9000)).toMatchObject({ code: "active_bots" });
});

test("keeps each owner's bots apart until they are moved", async () => {
  const client = newClient();
  await client.setWallet(5000);
  await client.create(newBot());
  const other = newClient();
  await other.refresh();
  expect(other.snapshot()).toMatchObject({ mode: "on", bots: [], wallet: null });
  expect(await newClient({ [OWNER_HEADER]: "usr_1" }).setWallet(100)).toMatchObject({
    code: "owner_changed",
  });

  const [visitor] = site.visitors.all();
  if (!visitor) throw new Error("no visitor");
  expect(site.bots.moveOwner(visitor.key, "usr_1")).toBeNull();
  visitor.userId = "usr_1";
  await client.refresh();
  expect(client.snapshot()).toMatchObject({
    bots: [{ name: "Gold" }],
    wallet: { balanceUsd: 4000 },
  });
});

test.each([
  ["off", { mode: "off", hidden: false }],
  ["hidden", { mode: "off", hidden: true }],
  ["failing", { mode: "unreachable" }],
] as const)("can be %s", async (mode, seen) => {
  site.scenario.botServer.mode = mode;
  const client = newClient();
  await client.refresh();
  expect(client.snapshot()).toMatchObject(seen);
});
