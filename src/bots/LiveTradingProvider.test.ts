/*
 * Runs a LiveTradingProvider against a scripted bot server, with localStorage as the device's
 * store and a clock that moves only when told. A test sets answers by request, lets the first list
 * arrive, and then often changes the answers while a call is still waiting. What counts is the
 * returned value, the listed bots, the journal and the requests sent. The order of changing an
 * answer and moving the clock decides which answer a waiting call meets, so such lines can't be
 * swapped freely.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { raiseAppEvent } from "../platform/appEvents";
import { setForeground, testDevice } from "../platform/browser/testServices";
import { ACCOUNT_LEFT_EVENT } from "../platform/requests/ownerFetch";
import { type AskedRequest, refusal, SILENCE, testSite } from "../platform/requests/testSite";
import type { CreateBotInput } from "./botRecords";
import { DEVICE_BOTS_KEY, FILL_SEEN_PREFIX, SIM_CHECKPOINT_PREFIX } from "./device/deviceBots";
import { appendSimEvent, readSimJournal } from "./journal/journal";
import { LiveTradingProvider } from "./LiveTradingProvider";
import { appendNotices, readNoticeLog } from "./notices/notices";
import type { ServerBot } from "./server/serverBotRecords";
import { deviceBot, serverBot, serverId, simPosition } from "./testBots";
import { setSimStartingBalance } from "./wallet/simWallet";

/**
 * The request that tells whether there is a bot server, and what it holds. Tests delete its answer
 * to make the bot server unreachable.
 */
const LIST = "GET /api/bots";
const OFF = { enabled: false };
/**
 * The empty setAt marks a balance that nobody has set yet; the test of a lost answer fills it in.
 */
const WALLET = { balanceUsd: 900, startingBalanceUsd: 1000, setAt: null, currency: "USD" };
const ON = { enabled: true, bots: [], wallet: WALLET };
/**
 * The clientRef stands for the form: sending the same one again must not make a second bot.
 */
const INPUT: CreateBotInput = {
  name: "Gold grid",
  strategyId: "grid",
  symbol: "XAUUSD",
  presetId: "grid-aggressive",
  params: { gridCount: 60, investment: 500 },
  investment: 500,
  clientRef: "web_form",
};

// Storage is emptied because providers in one test, and in the next, would otherwise find each
// other's bots. The fixed time makes ids and ages predictable.
beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: Date.UTC(2025, 5, 18, 12) });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * Gives a provider whose first list has been answered, as the zero step of the clock lets waiting
 * promises settle. The price is 2100 for whatever is asked, which is what a stop writes into the
 * journal.
 */
async function providerOf(answers: Record<string, unknown>) {
  const site = testSite(answers);
  const provider = new LiveTradingProvider(() => 2100);
  provider.getBots();
  await vi.advanceTimersByTimeAsync(0);
  return { ...site, provider };
}

/**
 * Replaces the whole stored list, past the provider, so a second call in a test drops the bots of
 * the first.
 */
function keep(...bots: unknown[]) {
  localStorage.setItem(DEVICE_BOTS_KEY, JSON.stringify(bots));
}

test("without a bot server a bot lives on the device", async () => {
  const { provider } = await providerOf({ [LIST]: OFF });
  const created = await provider.createBot(INPUT);
  const { bot } = created as { bot: { id: string } };
  // The id is the creation time in base 36, which can be compared here because the clock stands
  // still.
  expect(bot).toMatchObject({
    id: `bot_${Date.now().toString(36)}`,
    status: "running",
    riskLabel: "high",
    simulatedPnl: { absolute: 0, percent: 0 },
  });
  expect(provider.getBots()).toEqual([bot]);
  expect(readSimJournal()).toMatchObject([{ id: `create:${bot.id}`, kind: "create", amount: 500 }]);

  await provider.pauseBot(bot.id);
  expect(provider.getBot(bot.id)?.status).toBe("paused");
  // The journal has its newest entry first, so index 0 is the action just taken.
  expect(readSimJournal()[0]).toMatchObject({ kind: "pause", botId: bot.id });
  await provider.stopBot(bot.id);
  expect(readSimJournal()[0]).toMatchObject({ kind: "stop", price: 2100 });
  expect(await provider.stopBot("bot_other")).toEqual({ ok: false, code: "not_found" });
  const account = { id: "acc_1", orderLots: 1 };
  // Without the clientRef this can't pass for the earlier form sent again, so it is judged by its
  // account, which needs a bot server.
  const refused = await provider.createBot({ ...INPUT, clientRef: undefined, account });
  expect(refused).toEqual({ ok: false, code: "accounts_off" });
});

// The second call is made while the first is still under way, and the last one after it is done;
// both get the first one's answer. The clock doesn't move, so the two different forms also show
// that bots made in the same millisecond get different ids.
test("one form makes one bot, two forms at once make two", async () => {
  const { provider } = await providerOf({ [LIST]: OFF });
  const once = provider.createBot(INPUT);
  const again = provider.createBot(INPUT);
  const other = provider.createBot({ ...INPUT, clientRef: "web_other" });
  expect(await again).toEqual(await once);
  await other;
  expect(await provider.createBot(INPUT)).toEqual(await once);
  expect(new Set(provider.getBots().map(({ id }) => id)).size).toBe(2);
});

test("a device that refuses to store is no success", async () => {
  const { provider } = await providerOf({ [LIST]: OFF });
  // Stored before writing starts to fail, so that there is a bot to pause.
  keep(deviceBot());
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new Error("full");
  });
  expect(await provider.createBot(INPUT)).toEqual({ ok: false, code: "storage" });
  expect(await provider.pauseBot("bot_one")).toEqual({ ok: false, code: "storage" });
  // A failed write leaves the status as it was, and neither action gets a journal entry, so the
  // journal never tells of something that wasn't kept.
  expect(provider.getBots()).toMatchObject([{ id: "bot_one", status: "running" }]);
  expect(readSimJournal()).toEqual([]);
});

// Silence and failure both leave open whether there is a bot server, so the creation must not fall
// back to a device bot.
test.each([
  ["no answer within ten seconds", () => new Promise<Response>(() => {})],
  ["a failing bot server", refusal(503, "broken")],
])("%s creates nothing", async (_, answer) => {
  const { provider } = await providerOf({ [LIST]: answer });
  const creating = provider.createBot(INPUT);
  // The creation waits up to ten seconds for a usable list before it gives up; without this step
  // the await below would never end.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await creating).toEqual({ ok: false, code: "unavailable" });
  expect(provider.getBots()).toEqual([]);
  expect(readSimJournal()).toEqual([]);
});

test("the bot server's first wallet comes from the device", async () => {
  // This list has no wallet field at all, which means that none was set. A wallet of null, as in
  // the next test, means that it isn't known.
  const { provider, answers, asked } = await providerOf({ [LIST]: { enabled: true, bots: [] } });
  expect(await provider.createBot(INPUT)).toEqual({ ok: false, code: "wallet_not_set" });
  setSimStartingBalance(2500);
  expect(provider.getSimBalance()).toMatchObject({ formattedBalance: "2,500.00" });
  answers["PUT /api/bots/wallet"] = { wallet: WALLET };
  answers["POST /api/bots"] = { bot: serverBot() };
  expect(await provider.createBot(INPUT)).toMatchObject({ ok: true, bot: { runsOn: "server" } });
  const writes = asked.filter(({ request }) => request !== LIST);
  // The order is part of the check: the wallet is set before the bot is made. As these are all the
  // writes, the creation refused above sent none.
  expect(writes).toMatchObject([
    { request: "PUT /api/bots/wallet", body: { startingBalanceUsd: 2500 } },
    { request: "POST /api/bots", body: { clientRef: "web_form", investmentUsd: 500 } },
  ]);
});

test("a balance that isn't known isn't replaced by the device's", async () => {
  const { provider, answers, requests } = await providerOf({ [LIST]: { ...ON, wallet: null } });
  setSimStartingBalance(2500);
  answers["PUT /api/bots/wallet"] = { wallet: WALLET };
  delete answers[LIST];
  const creating = provider.createBot(INPUT);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await creating).toEqual({ ok: false, code: "unavailable" });
  // The list may be asked several times, hence the set. With no PUT among the requests, the
  // device's 2500 never reached the bot server.
  expect(new Set(requests())).toEqual(new Set([LIST]));
});

test("a creation that waits for the bot server brings nothing back after a deletion", async () => {
  const { provider, answers, requests } = await providerOf({ [LIST]: { ...ON, wallet: null } });
  setSimStartingBalance(2500);
  // Without a list the creation has to wait, which leaves time for the deletion to come in
  // between.
  delete answers[LIST];
  const creating = provider.createBot(INPUT);
  await vi.advanceTimersByTimeAsync(0);
  const erasing = provider.eraseServerData();
  await vi.advanceTimersByTimeAsync(0);
  // The list is back and the creation could go on, yet it has to end as unavailable. Neither a
  // wallet nor a bot may be written after the deletion.
  answers[LIST] = { ...ON, wallet: null };
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await erasing).toEqual({ ok: true });
  expect(await creating).toEqual({ ok: false, code: "unavailable" });
  expect(new Set(requests())).toEqual(new Set([LIST, "DELETE /api/bots/me"]));
});

test("a balance whose answer got lost is found where it was set", async () => {
  const { provider, answers } = await providerOf({ [LIST]: ON });
  // The PUT has no answer and the list still shows a balance that was never set, so this is a
  // failure.
  expect(await provider.setServerWallet(1000)).toMatchObject({ ok: false, code: "unavailable" });
  // Again nothing comes back from the PUT, but the list now has a setAt, which proves that the
  // balance arrived.
  answers["PUT /api/bots/wallet"] = () => {
    answers[LIST] = { ...ON, wallet: { ...WALLET, setAt: "2025-06-18T12:00:00.000Z" } };
  };
  expect(await provider.setServerWallet(1000)).toEqual({ ok: true });
});

test("a bot server that goes down during a creation loses and doubles nothing", async () => {
  const { provider, answers } = await providerOf({ [LIST]: ON });
  // Plays the bot server's memory by clientRef: a repeated creation with the same one overwrites
  // its entry instead of adding another.
  const kept = new Map<unknown, object>();
  answers["POST /api/bots"] = async ({ body }: AskedRequest) => {
    kept.set(body.clientRef, serverBot());
    // The bot is made before the connection breaks, so the provider can't know of it and writes
    // nothing into the journal.
    throw new Error("connection lost");
  };
  expect(await provider.createBot(INPUT)).toEqual({ ok: false, code: "unavailable" });
  expect(readSimJournal()).toEqual([]);
  answers["POST /api/bots"] = async ({ body }: AskedRequest) => {
    kept.set(body.clientRef, serverBot());
    return { bot: serverBot() };
  };
  expect(await provider.createBot(INPUT)).toMatchObject({ ok: true });
  // One entry means that both attempts carried the same clientRef, so the second one found the
  // first one's bot.
  expect(kept.size).toBe(1);
  expect(readSimJournal()).toHaveLength(1);
});

const erase = (provider: LiveTradingProvider) => provider.eraseServerData();
// A remembered answer for a form must go once its bot is gone or the account has changed;
// otherwise sending the form again would give back a bot that no longer exists for this user.
test.each([
  ["deleted from the bot server", ON, erase],
  ["deleted from the device", OFF, erase],
  ["another user's", ON, () => raiseAppEvent(ACCOUNT_LEFT_EVENT)],
])("a form whose bot was %s makes another one", async (_, list, leave) => {
  const { provider, answers } = await providerOf({ [LIST]: list, "DELETE /api/bots/me": {} });
  answers["POST /api/bots"] = { bot: serverBot() };
  expect(await provider.createBot(INPUT)).toMatchObject({ ok: true });
  await leave(provider);
  localStorage.clear();
  // Another id, so that the remembered first bot can't pass for the new one.
  answers["POST /api/bots"] = { bot: serverBot({ id: serverId("2") }) };
  const again = await provider.createBot(INPUT);
  // Compared with the list, not with a fixed id, because in the OFF case the new bot is a device
  // bot.
  expect(again).toEqual({ ok: true, bot: provider.getBots()[0] });
});

test("lists the server's bots before the device's", async () => {
  keep(deviceBot());
  // A pilot run is kept out of the ordinary bots and is listed by getPilotRuns.
  const pilot = serverBot({ id: serverId("2"), mode: "pilot" });
  const { provider, answers } = await providerOf({ [LIST]: { ...ON, bots: [serverBot(), pilot] } });
  const shown = () => provider.getBots().map(({ id, runsOn }) => [id, runsOn]);
  expect(shown()).toEqual([
    [serverId("1"), "server"],
    ["bot_one", "browser"],
  ]);
  expect(provider.getPilotRuns()).toMatchObject([{ id: serverId("2") }]);
  expect(provider.getBotsService()).toMatchObject({ mode: "server", movable: 1, wallet: WALLET });
  // One failure leaves the server's bots in view, marked as stale. After five more seconds of
  // failing they are gone and only the device's bot is left.
  answers[LIST] = refusal(500, "broken");
  await provider.refreshServerBots();
  expect(provider.getBotsService()).toMatchObject({ mode: "server", stale: true });
  expect(shown()).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(5000);
  expect(shown()).toEqual([["bot_one", "browser"]]);
  // The bot server is off but still holds bots: hiddenServerBots tells of them, and the device's
  // bot no longer says where it runs.
  answers[LIST] = { enabled: false, serverBots: true };
  await provider.refreshServerBots();
  expect(shown()).toEqual([["bot_one", undefined]]);
  expect(provider.getBotsService()).toMatchObject({ mode: "browser", hiddenServerBots: true });
});

test("until its first answer, the bot server is expected to be as it was the last time", async () => {
  keep(deviceBot());
  // This first provider is there only for what it leaves in storage: that there was a bot server
  // with one bot. The second one, whose list never comes, counts that bot as awaited.
  await providerOf({ [LIST]: { ...ON, bots: [serverBot()] } });
  const { provider } = await providerOf({ [LIST]: () => new Promise(() => {}) });
  expect(provider.getBotsService()).toMatchObject({ mode: "checking", awaitedBots: 1, movable: 1 });
  expect(provider.getBots()).toMatchObject([{ id: "bot_one", runsOn: "browser" }]);
});

test("a server bot that is started twice at once is resumed there once", async () => {
  const path = `/api/bots/${serverId("1")}`;
  const { provider, timesAsked } = await providerOf({
    [LIST]: ON,
    [`POST ${path}/resume`]: { bot: serverBot() },
  });
  // Starting and resuming are the same request to the bot server. The second call comes while the
  // first is open and shares its answer, so there is one request and one journal entry.
  const first = provider.startBot(serverId("1"));
  const second = provider.resumeBot(serverId("1"));
  expect(await first).toMatchObject({ ok: true });
  expect(await second).toEqual(await first);
  expect(timesAsked(`POST ${path}/resume`)).toBe(1);
  expect(readSimJournal()).toMatchObject([{ kind: "start" }]);
});

test("figures of a run are kept at once, and the disk gets them when the app leaves", async () => {
  const { provider } = await providerOf({ [LIST]: OFF });
  keep(deviceBot({ symbol: "XAUUSD" }), deviceBot({ id: "bot_two", status: "stopped" }));
  // Lets earlier work settle before the spies are set, so that they count only what the recordings
  // cause.
  await vi.advanceTimersByTimeAsync(0);
  const write = vi.spyOn(testDevice, "write");
  const parse = vi.spyOn(JSON, "parse");
  const position = simPosition({
    direction: "short",
    qty: 150,
    markPrice: 1990,
    pnlUsd: 1500.004,
    openedUtc: Date.now() / 1000 - 60,
  });
  const bots = provider.getBots();
  const run = { absolute: 1.005, percent: 0.1, positions: [position], isLive: true };
  // Covers a figure recorded twice, a stopped bot and an unknown id. Only bot_one may end up with
  // a position, and only one.
  for (const id of ["bot_one", "bot_one", "bot_two", "bot_three"])
    provider.recordSimulation(id, run);
  // A figure that isn't a number must not replace the good one, nor take away its positions.
  provider.recordSimulation("bot_one", { ...run, absolute: Number.NaN });
  const positions = provider.getAllPositions();
  provider.recordSimulation("bot_one", run);
  await vi.advanceTimersByTimeAsync(1000);
  // Whoever lists the bots sees no change.
  expect(provider.getBots()).toBe(bots);
  // The stored list is parsed once for all these calls, as recordings come often and parsing each
  // time would be costly.
  expect(parse).toHaveBeenCalledOnce();
  expect(write).not.toHaveBeenCalled();
  // Going to the background is what writes the figures to the disk, in a single write; a second of
  // running didn't.
  setForeground(false);
  setForeground(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(write).toHaveBeenCalledOnce();
  // 1.005 is kept as 1: in binary it lies just below 1.005, so it rounds down to whole cents.
  expect(write.mock.lastCall?.[1]).toContain('"simulatedPnl":{"absolute":1,"percent":0.1}');
  // 150 units at a contract size of 100 are 1.5 lots. The opening time, 60 seconds before now,
  // comes out as an age.
  expect(positions).toEqual([
    expect.objectContaining({
      id: "bot_one-sim-1",
      botName: "Gold trend",
      contractSize: 100,
      lots: 1.5,
      pnlUsd: 1500.004,
      pnlPct: 0.5,
      openedAtSeconds: 60,
    }),
  ]);
});

test("moved bots take what is known of them along; refused ones stay", async () => {
  const ids = ["bot_a", "bot_b", "bot_c"];
  keep(...ids.map((id) => deviceBot({ id })), deviceBot({ id: "bot_d", status: "stopped" }));
  // Gives each running bot everything that is filed under its id: a journal entry, a notice, a
  // checkpoint and a mark of seen fills.
  for (const id of ids) {
    appendSimEvent({ id: `create:${id}`, botId: id, kind: "create", atUtc: 1 });
    appendNotices([{ id, type: "botFill", atUtc: 1, botId: id }]);
    localStorage.setItem(SIM_CHECKPOINT_PREFIX + id, "{}");
    localStorage.setItem(FILL_SEEN_PREFIX + id, "7");
  }
  const { provider, answers } = await providerOf({ [LIST]: ON });
  answers["POST /api/bots"] = async ({ body }: AskedRequest) => {
    const ref = String(body.clientRef);
    // The refusal in the middle shows that the move goes on to bot_c afterwards.
    if (ref === "bot_b") return refusal(409, "bot_limit");
    return { bot: serverBot({ id: serverId(ref.slice(-1).toUpperCase()), clientRef: ref }) };
  };
  expect(await provider.moveBrowserBots()).toEqual({ moved: 2, failed: ["bot_limit"] });

  const [a, c] = [serverId("A"), serverId("C")];
  const here = provider.getBots().filter(({ runsOn }) => runsOn === "browser");
  // bot_b was refused. bot_d is stopped and wasn't tried at all, since the failures name just one
  // bot.
  expect(here.map(({ id }) => id)).toEqual(["bot_b", "bot_d"]);
  // Entries keep their places and only change their bot's id, while those of the refused bot keep
  // the old one.
  expect(readSimJournal().map(({ botId }) => botId)).toEqual([c, "bot_b", a]);
  expect(readNoticeLog().map(({ botId }) => botId)).toEqual([c, "bot_b", a]);
  // The checkpoint under the old id is gone, while the mark of seen fills goes on under the new id
  // with its value of 7, so fills already seen stay seen.
  expect(localStorage.getItem(`${SIM_CHECKPOINT_PREFIX}bot_a`)).toBeNull();
  expect(localStorage.getItem(FILL_SEEN_PREFIX + a)).toBe("7");
  expect(localStorage.getItem(`${FILL_SEEN_PREFIX}bot_a`)).toBeNull();
});

test("what is done to a bot while others move still counts", async () => {
  const ids = ["bot_a", "bot_b", "bot_c"];
  keep(...ids.map((id) => deviceBot({ id })));
  const { provider, answers, requests } = await providerOf({ [LIST]: ON });
  const moved = serverBot({ id: serverId("A"), clientRef: "bot_a" });
  const stopped = { ...moved, status: "stopping" };
  let stopping: Promise<unknown> | undefined;
  // The handler acts as the user during the first bot's move: it stops the bot that is on its way
  // and one that is still waiting for its turn.
  answers["POST /api/bots"] = async ({ body }: AskedRequest) => {
    if (body.clientRef !== "bot_a") return undefined;
    await vi.advanceTimersByTimeAsync(1);
    // Not awaited here, because this stop waits for the very answer that the handler has yet to
    // give.
    stopping = provider.stopBot("bot_a");
    await provider.stopBot("bot_b");
    return { bot: moved };
  };
  answers[`POST /api/bots/${moved.id}/stop`] = { bot: stopped };
  answers[LIST] = { ...ON, bots: [stopped] };
  expect(await provider.moveBrowserBots()).toEqual({ moved: 1, failed: ["unavailable"] });
  // The stop was sent to the bot's new id on the bot server, whose "stopping" is shown as
  // "stopped".
  expect(await stopping).toMatchObject({ ok: true, bot: { id: moved.id, status: "stopped" } });
  // The two requests are for bot_a and bot_c. bot_b was stopped on the device before its turn and
  // is no longer moved.
  expect(requests().filter((request) => request === "POST /api/bots")).toHaveLength(2);
  expect(provider.getBots().map(({ id, status }) => [id, status])).toEqual([
    [moved.id, "stopped"],
    ["bot_b", "stopped"],
    ["bot_c", "running"],
  ]);
});

test("a move whose answer got lost is found in the list, and a stop meanwhile follows it", async () => {
  keep(deviceBot());
  const { provider, answers } = await providerOf({ [LIST]: ON });
  const moved = serverBot({ clientRef: "bot_one" });
  const stopped = { ...moved, status: "stopping" };
  // The request gets no answer, so the provider has to look into the list for a bot with the
  // device bot's id as its clientRef.
  answers["POST /api/bots"] = SILENCE;
  answers[`POST /api/bots/${moved.id}/stop`] = async () => {
    answers[LIST] = { ...ON, bots: [stopped] };
    return { bot: stopped };
  };
  const moving = provider.moveBrowserBots();
  await vi.advanceTimersByTimeAsync(1000);
  answers[LIST] = { ...ON, bots: [moved] };
  // At this moment it is open where the bot lives, so the stop waits until the move is settled and
  // then goes to the bot server.
  const stopping = provider.stopBot("bot_one");
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await moving).toEqual({ moved: 1, failed: [] });
  expect(await stopping).toMatchObject({ ok: true, bot: { id: moved.id } });
  expect(provider.getBots()).toMatchObject([{ id: moved.id, status: "stopped" }]);
  expect(provider.getBotsService().movable).toBe(0);
});

test("a move that is carried out after all brings along what was done meanwhile", async () => {
  const ids = ["bot_stopped", "bot_paused", "bot_resumed", "bot_same"];
  keep(...ids.map((id) => deviceBot({ id, status: id === "bot_resumed" ? "paused" : "running" })));
  appendNotices([{ id: "1", type: "botFill", atUtc: 1, botId: "bot_stopped" }]);
  const { provider, answers, timesAsked } = await providerOf({ [LIST]: ON });
  // The moves get no answer and the list shows none of the bots, so all four stay on the device
  // and can still be used there.
  expect(await provider.moveBrowserBots()).toMatchObject({ moved: 0 });
  await provider.stopBot("bot_stopped");
  await provider.pauseBot("bot_paused");
  await provider.resumeBot("bot_resumed");

  // The bots turn up late; each clientRef leads back to the device bot it was made from.
  const bots = ids.map((clientRef, at) => serverBot({ id: serverId(`${at}`), clientRef }));
  const [stopped, paused, resumed, same] = bots as [ServerBot, ServerBot, ServerBot, ServerBot];
  // Somebody paused these two on the bot server, or before they moved.
  resumed.status = same.status = "paused";
  // Makes the bot server carry out an action from now on. Until then the action has no answer and
  // counts as failed.
  const accept = (bot: ServerBot, action: string, status: ServerBot["status"]) => {
    answers[`POST /api/bots/${bot.id}/${action}`] = () => {
      bot.status = status;
      return { bot };
    };
  };
  accept(paused, "pause", "paused");
  accept(resumed, "resume", "running");
  answers[LIST] = { ...ON, bots };
  await provider.refreshServerBots();
  await vi.advanceTimersByTimeAsync(10_000);
  const shown = () => provider.getBots().map(({ id, status }) => [id, status]);
  // Only what the user did on the device since the move is passed on: bot_resumed runs again,
  // while bot_same, untouched here, keeps the pause from the bot server. The stop has no answer
  // yet, so that bot still runs.
  expect(shown()).toEqual([
    [stopped.id, "running"],
    [paused.id, "paused"],
    [resumed.id, "running"],
    [same.id, "paused"],
  ]);
  expect(timesAsked(`POST /api/bots/${stopped.id}/stop`)).toBe(1);

  accept(stopped, "stop", "stopping");
  // The failed stop is tried again by itself. Only when it has succeeded is the last device copy
  // removed, since that copy holds what is still to be told.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(shown()[0]).toEqual([stopped.id, "stopped"]);
  expect(localStorage.getItem(DEVICE_BOTS_KEY)).toBe("[]");
  expect(readNoticeLog()).toMatchObject([{ botId: stopped.id }]);
});

// Either answer settles the matter: asking again would change nothing, so the pause is sent once
// in a whole minute and the device copy goes.
test.each([
  ["accepts without a change", { bot: serverBot({ clientRef: "bot_one" }) }],
  ["refuses for good", refusal(409, "event_limit")],
])("what the bot server %s is told to a moved bot once", async (_, answer) => {
  keep(deviceBot({ status: "paused" }));
  const bot = serverBot({ clientRef: "bot_one" });
  const pause = `POST /api/bots/${bot.id}/pause`;
  // Takes ten milliseconds to answer, so the pause is still open when the first list has been
  // dealt with. The timer hands the answer to the promise.
  const late = () => new Promise((give) => setTimeout(give, 10, answer));
  const { timesAsked } = await providerOf({ [LIST]: { ...ON, bots: [bot] }, [pause]: late });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(timesAsked(pause)).toBe(1);
  expect(localStorage.getItem(DEVICE_BOTS_KEY)).toBe("[]");
});

test("a bot whose move is in doubt stays on the device while the bot server is off", async () => {
  keep(deviceBot({ status: "paused" }));
  const bots = [serverBot({ clientRef: "bot_one" })];
  const { provider, answers } = await providerOf({ [LIST]: { ...ON, bots } });
  // An empty 404 means that there is no bot server any more. The device copy, kept because its
  // pause was never confirmed, is then the only one left to resume.
  answers[LIST] = new Response("", { status: 404 });
  await vi.advanceTimersByTimeAsync(30_000);
  await provider.resumeBot("bot_one");
  await vi.advanceTimersByTimeAsync(30_000);
  expect(provider.getBots()).toMatchObject([{ id: "bot_one", status: "running" }]);
});

// Signing out comes after one second: in the first case the answer is due a second later, in the
// second the provider is still searching for the bot.
test.each([
  ["on its way", () => new Promise((give) => setTimeout(give, 2000, { bot: serverBot() }))],
  ["being looked for", undefined],
])("signing out ends a move after the bot that is %s", async (_, answer) => {
  keep(deviceBot(), deviceBot({ id: "bot_two" }));
  const { provider, answers, timesAsked } = await providerOf({ [LIST]: ON });
  answers["POST /api/bots"] = answer;
  delete answers[LIST];
  const moving = provider.moveBrowserBots();
  await vi.advanceTimersByTimeAsync(1000);
  // The list answers again, so a move that went on would be able to send bot_two.
  answers[LIST] = ON;
  raiseAppEvent(ACCOUNT_LEFT_EVENT);
  await vi.advanceTimersByTimeAsync(10_000);
  await moving;
  expect(timesAsked("POST /api/bots")).toBe(1);
  // Both bots stay on the device, even the one whose answer came after signing out, as that answer
  // belongs to the account that was left.
  expect(provider.getBots().map(({ id }) => id)).toEqual(["bot_one", "bot_two"]);
});

test("the journal knows which bot traded on a connected account", async () => {
  const bot = serverBot({ venue: "account", accountId: `acc_${"0".repeat(26)}` });
  // The list has no bots, so the account is known only from the bot in the answer to the pause,
  // which "*" gives for any other request.
  const { provider } = await providerOf({ [LIST]: ON, "*": { bot } });
  await provider.pauseBot(bot.id);
  expect(readSimJournal()).toMatchObject([{ kind: "pause", onAccount: true }]);
});

test("an action that is answered after signing out isn't in the journal", async () => {
  const { provider, answers } = await providerOf({ [LIST]: ON });
  answers[`POST /api/bots/${serverId("1")}/pause`] = async () => {
    // The account is left while the answer is on its way. The bot server did pause the bot, but
    // the result must not reach the next user's journal.
    raiseAppEvent(ACCOUNT_LEFT_EVENT);
    return { bot: serverBot({ status: "paused" }) };
  };
  expect(await provider.pauseBot(serverId("1"))).toMatchObject({ ok: false });
  expect(readSimJournal()).toEqual([]);
});

test("with nothing to move, nothing is asked", async () => {
  const { provider, requests } = await providerOf({ [LIST]: ON });
  expect(await provider.moveBrowserBots()).toEqual({ moved: 0, failed: [] });
  // The one request is the list from the start; an empty move ends before it asks again.
  expect(requests()).toEqual([LIST]);
});

test("damaged device bots are shown as far as they go", async () => {
  const { provider } = await providerOf({ [LIST]: OFF });
  // The first bot is mended: its strategy is put in lower case and its missing investment becomes
  // 0. The one without a strategy and the null are left out, without taking the good one along.
  keep({ id: "bot_x", strategyId: "DCA", simulatedPositions: "?" }, { id: "bot_y" }, null);
  expect(provider.getBots()).toMatchObject([
    { id: "bot_x", strategyId: "dca", investment: 0, status: "running" },
  ]);
  // A text that was cut off while being stored gives an empty list instead of an error.
  localStorage.setItem(DEVICE_BOTS_KEY, '[{"id":"bo');
  expect(provider.getBots()).toEqual([]);
  // With the usual key gone, the bots are read from the other key.
  localStorage.removeItem(DEVICE_BOTS_KEY);
  localStorage.setItem("halvoquin_mock_bots", JSON.stringify([deviceBot()]));
  expect(provider.getBots()).toHaveLength(1);
});
