import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { BAR_SECONDS, type CandleTimeframe } from "../../market/bars/timeframes";
import { mt4OffsetSec } from "../../market/clock/brokerClock";
import { siteNow } from "../../market/clock/siteNow";
import { testDevice } from "../../platform/browser/testServices";
import { type AskedRequest, SILENCE, testSite } from "../../platform/requests/testSite";
import { createStore } from "../../platform/stores/createStore";
import type { BotInstance } from "../botRecords";
import { appendSimEvent, SIM_JOURNAL_KEY } from "../journal/journal";
import { LiveTradingProvider } from "../LiveTradingProvider";
import { IDLE_SIMULATION } from "../results/botSimulationState";
import { deviceBot } from "../testBots";
import { DeviceBotRun, type RunMarket } from "./DeviceBotRun";
import { createInBrowser, SIM_CHECKPOINT_PREFIX, saveUserBots } from "./deviceBots";

const HOUR = 3_600_000;
const CREATED = Date.UTC(2025, 5, 10, 12, 10);
const CHECKPOINT = `${SIM_CHECKPOINT_PREFIX}bot_one`;

let site: ReturnType<typeof testSite>;
/** How far the phone's clock is ahead of the site's. */
let wrongBy = 0;

beforeEach(() => {
  localStorage.clear();
  saveUserBots([deviceBot()]);
  wrongBy = 0;
  vi.useFakeTimers({ now: CREATED });
  site = testSite({ "*": historyReply });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** A price that swings by a tenth every two days. */
function priceAt(utcMs: number): number {
  return 2000 + 100 * Math.sin((utcMs / HOUR) * (Math.PI / 24));
}

/** The newest closed bars. */
function historyReply({ request }: AskedRequest) {
  const query = new URLSearchParams(request.split("?")[1]);
  const timeframe = query.get("tf") as CandleTimeframe;
  const count = Number(query.get("count"));
  const span = BAR_SECONDS[timeframe];
  const now = Date.now() - wrongBy;
  const receivedAtUtc = now / 1000;
  const offset = mt4OffsetSec(receivedAtUtc);
  const brokerNow = receivedAtUtc + offset;
  const forming = Math.floor(brokerNow / span);
  const priceOf = (brokerSec: number) => priceAt((brokerSec - offset) * 1000);
  const candles = Array.from({ length: count }, (_, i) => {
    const time = (forming - count + i) * span;
    const [open, close] = [priceOf(time), priceOf(time + span)];
    const [low, high] = [Math.min(open, close), Math.max(open, close)];
    return { time, open, high, low, close, volume: 1 };
  });
  const reply = {
    ok: true,
    source: "mt4",
    symbol: query.get("symbol"),
    timeframe,
    requested: count,
    returned: count,
    candles,
    stale: false,
    historySource: "broker",
    reason: null,
    receivedAtUtc,
    brokerNow,
  };
  return Response.json(reply, { headers: { date: new Date(now).toUTCString() } });
}

async function replyWithoutBars(asked: AskedRequest) {
  const reply = historyReply(asked);
  return Response.json({ ...(await reply.json()), candles: [], returned: 0 }, reply);
}

function marketAt(price: number | null, usdJpy: number | null = null): RunMarket {
  return { price, usdJpy };
}

/** A screen that shows the bot from now on. */
function show(fields: Partial<BotInstance> = {}, market = marketAt(2000)) {
  const state = createStore(IDLE_SIMULATION);
  const recordSimulation = vi.fn();
  const provider = { recordSimulation, fetchBotDetail: vi.fn() };
  const bot = deviceBot({ createdAt: new Date(CREATED).toISOString(), ...fields });
  const run = new DeviceBotRun(bot, market, provider, state);
  return { run, state, recordSimulation, summary: () => state.get().summary };
}

const GOES_ON = new AbortController().signal;

async function openAfter(hours: number, fields: Partial<BotInstance> = {}) {
  vi.setSystemTime(Date.now() + hours * HOUR);
  const screen = show(fields);
  await screen.run.catchUp(true, GOES_ON);
  return screen;
}

test("catches up from the stored progress, as if it had never stopped", async () => {
  const first = await openAfter(50);
  expect(first.state.get()).toMatchObject({ status: "ready", timeframe: "H1" });
  expect(first.summary()?.trades).toBeGreaterThan(0);
  expect(first.recordSimulation).toHaveBeenCalledWith(
    "bot_one",
    expect.objectContaining({ absolute: first.summary()?.cumulativeUsd }),
  );
  const later = await openAfter(50);
  expect(site.requests().map((request) => request.split("?")[1])).toEqual([
    "symbol=XAUUSD&tf=H1&count=77",
    "symbol=XAUUSD&tf=H1&count=55",
  ]);
  localStorage.removeItem(CHECKPOINT);
  const atOnce = await openAfter(0);
  expect(later.summary()).toEqual(atOnce.summary());
});

test("a new price costs no request, no write and no new history", async () => {
  const { run, summary } = await openAfter(30);
  const equity = summary()?.equity;
  const setItem = vi.spyOn(localStorage, "setItem");
  const parse = vi.spyOn(JSON, "parse");
  run.reprice(marketAt(2100));
  expect(summary()).toMatchObject({ markPrice: 2100, markFromQuote: true });
  expect(site.asked).toHaveLength(1);
  expect(setItem).not.toHaveBeenCalled();
  expect(parse).not.toHaveBeenCalled();
  expect(summary()?.equity).toBe(equity);
});

test("bots of one market that start together share their bars", async () => {
  saveUserBots([deviceBot(), deviceBot({ id: "bot_two" })]);
  vi.setSystemTime(CREATED + 50 * HOUR);
  const younger = new Date(CREATED + 40 * HOUR).toISOString();
  const [older, other, gone] = [show(), show({ id: "bot_two", createdAt: younger }), show()];
  const closed = new AbortController();
  const runs = [older, other].map(({ run }) => run.catchUp(true, GOES_ON));
  runs.push(gone.run.catchUp(true, closed.signal));
  closed.abort();
  await Promise.all(runs);
  expect(site.requests()).toEqual(["GET /api/market/history?symbol=XAUUSD&tf=H1&count=77"]);
  expect(older.summary()?.equity).toHaveLength(50);
  expect(other.summary()?.equity).toHaveLength(10);
});

test("bots on the screen step new bars together, until they have been stopped", async () => {
  site.answers["*"] = (asked: AskedRequest) =>
    new Promise((answer) => setTimeout(answer, 100, historyReply(asked)));
  saveUserBots([deviceBot(), deviceBot({ id: "bot_two" })]);
  const [first, second] = [show(), show({ id: "bot_two" })];
  const leave = [first.run.keepUp(true)];
  await vi.advanceTimersByTimeAsync(20_000);
  leave.push(second.run.keepUp(true));
  await vi.advanceTimersByTimeAsync(HOUR);
  expect([first, second].map(({ summary }) => summary()?.equity.length)).toEqual([1, 1]);
  expect(site.asked).toHaveLength(2 + 60);

  for (const end of leave) end();
  appendSimEvent({ id: "1", botId: "bot_one", kind: "stop", atUtc: Date.now(), price: 2000 });
  show({ status: "stopped" }).run.keepUp(true);
  await vi.advanceTimersByTimeAsync(2 * HOUR);
  // The price comes back for a run that nobody looks at any more.
  for (const price of [null, 2000]) second.run.reprice(marketAt(price));
  const shownAgain = show({ status: "stopped" });
  shownAgain.run.keepUp(true);
  await vi.advanceTimersByTimeAsync(HOUR);
  expect(site.asked).toHaveLength(2 + 60 + 1);
  expect(shownAgain.summary()).toMatchObject({ stopped: true });
});

test("nobody waits for bars that another bot asked for before a sleep", async () => {
  const { "*": history } = site.answers;
  site.answers["*"] = SILENCE;
  void show().run.catchUp(true, GOES_ON);
  await vi.advanceTimersByTimeAsync(0);
  site.answers["*"] = history;
  vi.setSystemTime(Date.now() + HOUR);
  expect(await show().run.catchUp(true, GOES_ON)).toBe(true);
});

test("a paused bot never trades and a resumed one does, whatever the journal forgot", async () => {
  const running = await openAfter(50);
  const trades = running.summary()?.trades ?? 0;
  const paused = await openAfter(100, { status: "paused" });
  expect(paused.summary()?.trades).toBe(trades);
  const pause = { botId: "bot_one", kind: "pause" };
  appendSimEvent({ ...pause, id: "1", atUtc: Date.now() });
  const resumed = await openAfter(100);
  expect(resumed.summary()?.trades).toBeGreaterThan(trades);

  appendSimEvent({ ...pause, id: "while the clock was ahead", atUtc: Date.now() + 1000 * HOUR });
  const pausedAgain = await openAfter(100, { status: "paused" });
  expect(pausedAgain.summary()?.trades).toBe(resumed.summary()?.trades);
  localStorage.setItem(SIM_JOURNAL_KEY, "garbage");
  const stopped = await openAfter(100, { status: "stopped" });
  expect(stopped.summary()).toMatchObject({ stopped: true, positions: [], orders: [] });
});

test("without bars the stored progress is shown, or that there is none", async () => {
  const offline = show();
  await offline.run.catchUp(false, GOES_ON);
  expect(offline.state.get()).toEqual({ status: "unavailable", summary: null, timeframe: "H1" });
  const before = await openAfter(50);
  testSite({ "*": new Response("", { status: 503 }) });
  const after = await openAfter(10);
  expect(after.state.get().status).toBe("ready");
  expect(after.summary()?.trades).toBe(before.summary()?.trades);
});

test("a new bot waits for its first bar also where the site has none at all yet", async () => {
  site.answers["*"] = replyWithoutBars;
  const { run, state } = show();
  expect(await run.catchUp(true, GOES_ON)).toBe(true);
  expect(state.get()).toMatchObject({ status: "ready", summary: { waiting: true } });
});

test.each<[damage: string, (text: string) => string]>([
  ["half of it", (text) => text.slice(0, text.length / 2)],
  ["no state", (text) => text.replace('"state":{', '"state":{},"was":{')],
  ["no cash", (text) => text.replace(/"cash":[^,]+/, '"cash":null')],
  ["an empty lot", (text) => text.replace(/"lots":\[.*?\]/, '"lots":[null]')],
  ["half a point of its curve", (text) => text.replace(/"equity":\[\[\d+,/, '"equity":[[')],
  ["no memory of closes", (text) => text.replace(/"closes":\[.*?\]/, '"closes":7')],
  ["a time beyond all dates", (text) => text.replace(/"time":\d+/, '"time":1e300')],
])("a checkpoint with %s counts as none", async (_, damage) => {
  const whole = await openAfter(50);
  const text = localStorage.getItem(CHECKPOINT) ?? "";
  expect(damage(text)).not.toBe(text);
  localStorage.setItem(CHECKPOINT, damage(text));
  const again = await openAfter(0);
  expect(again.summary()).toEqual(whole.summary());
  expect(localStorage.getItem(CHECKPOINT)).toBe(text);
});

test.each<[moment: string, miss: (run: DeviceBotRun) => void]>([
  ["the foreground", (run) => run.comeBack()],
  ["the prices", (run) => run.reprice(marketAt(null))],
])("after a time without %s, no price of now meets the positions of then", async (_, miss) => {
  const { run, summary } = await openAfter(30);
  const hours = summary()?.equity.length ?? 0;
  vi.setSystemTime(Date.now() + 10 * HOUR);
  miss(run);
  const { "*": history } = site.answers;
  site.answers["*"] = new Response("", { status: 503 });
  run.reprice(marketAt(2100));
  expect(summary()?.markPrice).not.toBe(2100);
  expect(await run.catchUp(true, GOES_ON)).toBe(false);
  run.reprice(marketAt(2101));
  expect(summary()).toMatchObject({ markFromQuote: false });
  site.answers["*"] = history;
  expect(await run.catchUp(true, GOES_ON)).toBe(true);
  expect(summary()).toMatchObject({ markPrice: 2101 });
  expect(summary()?.equity).toHaveLength(hours + 10);
});

test("no bar is missing when the phone slept between question and answer", async () => {
  const { run, summary } = await openAfter(30);
  const asked = run.catchUp(true, GOES_ON);
  vi.setSystemTime(Date.now() + 10 * HOUR);
  await asked;
  expect(summary()?.gap).toBe(false);
  expect(summary()?.equity).toHaveLength(40);
});

test("the price at which a bot was stopped outlives a sudden end of the app", async () => {
  const running = await openAfter(30);
  expect(running.summary()?.positions).toHaveLength(1);
  appendSimEvent({ id: "1", botId: "bot_one", kind: "stop", atUtc: Date.now() });
  const stopped = show({ status: "stopped" }, marketAt(2100));
  await stopped.run.catchUp(true, GOES_ON);
  const [[, onDisk]] = (await testDevice.read([`ls:${CHECKPOINT}`])) as [[string, string]];
  localStorage.setItem(CHECKPOINT, onDisk);
  const nextDay = await openAfter(24, { status: "stopped" });
  expect(nextDay.summary()).toMatchObject({
    positions: [],
    cumulativeUsd: stopped.summary()?.cumulativeUsd,
  });
});

test("a paused bot doesn't trade on because the phone's clock is hours ahead", async () => {
  wrongBy = 20 * HOUR;
  vi.setSystemTime(CREATED + wrongBy);
  const running = await openAfter(50);
  site.answers["GET /api/bots"] = { enabled: false };
  await new LiveTradingProvider().pauseBot("bot_one");
  const paused = await openAfter(100, { status: "paused" });
  expect(paused.summary()?.trades).toBe(running.summary()?.trades);
  const begun = new Date(siteNow()).toISOString();
  expect(createInBrowser(deviceBot())).toMatchObject({ bot: { createdAt: begun } });
});

test("what was dated to the future by such a clock holds from now on", async () => {
  const running = await openAfter(50);
  const event = { botId: "bot_one", atUtc: Date.now() + 20 * HOUR };
  appendSimEvent({ ...event, id: "1", kind: "pause" });
  await openAfter(1, { status: "paused" });
  const paused = await openAfter(100, { status: "paused" });
  expect(paused.summary()?.trades).toBe(running.summary()?.trades);

  appendSimEvent({ ...event, id: "2", kind: "stop", atUtc: Date.now() + 20 * HOUR, price: 2098 });
  const stopped = await openAfter(1, { status: "stopped" });
  expect(stopped.summary()?.recentTrades[0]?.exit).toBe(2098);

  localStorage.clear();
  const createdAt = new Date(Date.now() + 19 * HOUR).toISOString();
  saveUserBots([deviceBot({ createdAt })]);
  appendSimEvent({ ...event, id: "3", kind: "stop", atUtc: Date.now() + 20 * HOUR, price: 2098 });
  const stoppedAtOnce = await openAfter(1, { status: "stopped", createdAt });
  expect(stoppedAtOnce.summary()).toMatchObject({ stopped: true, trades: 0 });
});

describe("a stopped bot is closed at the price of that moment", () => {
  const stop = (price?: number) =>
    appendSimEvent({ id: "stop", botId: "bot_one", kind: "stop", atUtc: siteNow(), price });
  const exit = ({ summary }: Awaited<ReturnType<typeof openAfter>>) =>
    summary()?.recentTrades[0]?.exit;

  test("though nobody looks until the next day", async () => {
    const running = await openAfter(30);
    expect(running.summary()?.positions).toHaveLength(1);
    stop(2098);
    const nextDay = await openAfter(24, { status: "stopped" });
    expect(nextDay.summary()).toMatchObject({ stopped: true, positions: [] });
    expect(exit(nextDay)).toBe(2098);
  });

  test("though the site's bars no longer reach back to it", async () => {
    await openAfter(30);
    vi.setSystemTime(Date.now() + 10 * HOUR);
    stop(2098);
    const later = await openAfter(2000, { status: "stopped" });
    expect(later.summary()).toMatchObject({ stopped: true, gap: true });
    expect(exit(later)).toBe(2098);
  });

  test("though the journal has forgotten it and the bars are out of reach", async () => {
    await openAfter(30);
    const lastClose = priceAt(Date.now() - (Date.now() % HOUR));
    const later = await openAfter(2000, { status: "stopped" });
    expect(later.summary()).toMatchObject({ stopped: true, positions: [] });
    expect(exit(later)).toBe(lastClose);
  });

  test("and keeps its last result where nothing else is left of it", async () => {
    await openAfter(30);
    stop(2098);
    localStorage.removeItem(CHECKPOINT);
    const outOfReach = await openAfter(2000, { status: "stopped" });
    localStorage.removeItem(SIM_JOURNAL_KEY);
    const forgotten = await openAfter(0, { status: "stopped" });
    for (const { state, recordSimulation } of [outOfReach, forgotten]) {
      expect(state.get()).toMatchObject({ status: "unavailable", summary: null });
      expect(recordSimulation).not.toHaveBeenCalled();
    }
  });

  test("though the phone's clock then proves some seconds fast", async () => {
    await openAfter(30);
    wrongBy = 5000;
    vi.setSystemTime(Date.now() + 10 * HOUR + wrongBy);
    stop(2098);
    const stopped = await openAfter(0, { status: "stopped" });
    expect(stopped.summary()?.equity).toHaveLength(40);
    expect(exit(stopped)).toBe(2098);
  });

  test.each([
    ["right", 0],
    ["hours behind", -2 * HOUR],
  ])(
    "without a connection only once the bars before it have run, the clock %s",
    async (_, wrong) => {
      await openAfter(2);
      vi.setSystemTime(Date.now() + 28 * HOUR);
      stop(2098);
      wrongBy = wrong;
      vi.setSystemTime(Date.now() + wrong);
      const offline = show({ status: "stopped" }, marketAt(null));
      await offline.run.catchUp(false, GOES_ON);
      expect(offline.state.get().status).toBe("unavailable");
      expect(offline.summary()).toMatchObject({ stopped: false });
      site.answers["*"] = replyWithoutBars;
      await offline.run.catchUp(true, GOES_ON);
      expect(offline.summary()).toMatchObject({ stopped: false });
      site.answers["*"] = historyReply;
      await offline.run.catchUp(true, GOES_ON);
      expect(offline.state.get().status).toBe("ready");
      expect(offline.summary()).toMatchObject({ stopped: true });
      expect(offline.summary()?.equity).toHaveLength(30);
      expect(exit(offline)).toBe(2098);
    },
  );

  test("and trades on no bar after it while the site can't tell that price", async () => {
    await openAfter(30);
    stop();
    site.answers["*"] = (asked: AskedRequest) =>
      asked.request.includes("tf=H1") ? historyReply(asked) : new Response("", { status: 503 });
    const later = await openAfter(72, { status: "stopped" });
    expect(later.summary()?.equity).toHaveLength(30);
    const { cumulativeUsd } = later.summary() ?? {};
    later.run.reprice(marketAt(2500));
    expect(later.summary()).toMatchObject({ cumulativeUsd, markFromQuote: false });
    const asked = site.asked.length;
    const leave = later.run.keepUp(true);
    await vi.advanceTimersByTimeAsync(HOUR);
    leave();
    expect(site.asked.length - asked).toBeLessThan(2 * 62);
  });

  test("by larger bars where the site's small ones don't reach back to it", async () => {
    await openAfter(30);
    stop();
    const hours = Math.floor(Date.now() / HOUR);
    site.answers["*"] = async (asked: AskedRequest) => {
      const reply = await historyReply(asked).json();
      const candles = reply.timeframe.startsWith("M") ? reply.candles.slice(-9) : reply.candles;
      return { ...reply, candles, returned: candles.length };
    };
    expect(exit(await openAfter(24, { status: "stopped" }))).toBe(priceAt(hours * HOUR));
  });

  test.each([
    [0.1, "right", 0],
    [24, "right", 0],
    [0.1, "ten minutes slow", -HOUR / 6],
  ])("as the site tells it %d hours later, by a clock that is %s", async (hours, _, wrong) => {
    wrongBy = wrong;
    vi.setSystemTime(CREATED + wrong);
    await openAfter(30);
    const stoppedMs = Date.now() - wrong;
    stop();
    const offline = show({ status: "stopped" });
    await offline.run.catchUp(false, GOES_ON);
    expect(offline.summary()).toMatchObject({ stopped: false });
    expect(exit(await openAfter(hours, { status: "stopped" }))).toBe(priceAt(stoppedMs));
  });
});

test("a bot that has left the device leaves no progress behind", async () => {
  const { run } = await openAfter(30);
  const running = run.catchUp(true, GOES_ON);
  localStorage.clear();
  await running;
  run.reprice(marketAt(2100));
  expect(localStorage).toHaveLength(0);
});

test("a device that refuses to store keeps the progress while the screen is open", async () => {
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new Error("full");
  });
  const { run, summary } = await openAfter(50);
  const trades = summary()?.trades;
  run.reprice(marketAt(2100));
  expect(summary()?.trades).toBe(trades);
  await run.catchUp(true, GOES_ON);
  expect(site.requests().at(-1)).toContain("count=5");
});

test("a yen cross waits for the dollar's price in yen", async () => {
  const { run, state } = show({ symbol: "EURJPY" });
  await run.catchUp(true, GOES_ON);
  expect(state.get().status).toBe("unavailable");
  run.reprice(marketAt(2000, 150));
  expect(state.get().status).toBe("ready");
});

test("a run that was cancelled shows nothing", async () => {
  const { run, state } = show();
  const screen = new AbortController();
  const running = run.catchUp(true, screen.signal);
  screen.abort();
  await running;
  expect(state.get().status).toBe("loading");
  expect(localStorage.getItem(CHECKPOINT)).toBeNull();
});
