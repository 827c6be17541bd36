import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { onAppEvent, raiseAppEvent } from "../../platform/appEvents";
import { setForeground } from "../../platform/browser/testServices";
import {
  ACCOUNT_ENTERED_EVENT,
  ACCOUNT_LEFT_EVENT,
  setPageOwner,
} from "../../platform/requests/ownerFetch";
import { refusal, SILENCE, testSite } from "../../platform/requests/testSite";
import { serverBot, serverId } from "../testBots";
import type { BotCreateBody } from "./createBody";
import { BOTS_CHANGED_EVENT } from "./ServerBotList";
import { ServerBots } from "./ServerBots";

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

const WALLET = { balanceUsd: 900, startingBalanceUsd: 1000, setAt: null, currency: "USD" };
const LIST = "GET /api/bots";
const DETAIL = `/api/bots/${serverId("1")}`;

function listOf(...ids: string[]) {
  return { enabled: true, bots: ids.map((id) => serverBot({ id: serverId(id) })), wallet: WALLET };
}

/** An answer that comes when it is given. */
function lateAnswer() {
  let give = (_: object) => {};
  const answer = () =>
    new Promise<object>((resolve) => {
      give = resolve;
    });
  return { answer, give: (reply: object) => give(reply) };
}

function clientOf(answers: Record<string, unknown>) {
  const site = testSite(answers);
  const client = new ServerBots();
  const ids = () => client.snapshot().bots.map(({ id }) => id.replace(/^bot_0*/, ""));
  return { ...site, client, ids };
}

/** What a call comes to when the list is lost for good. */
async function afterRetries<T>(call: Promise<T>): Promise<T> {
  await vi.advanceTimersByTimeAsync(5000);
  return call;
}

test("asks at once, every 30 seconds and on return, but not in the background", async () => {
  const { client, requests } = clientOf({ [LIST]: listOf() });
  client.start();
  client.start();
  await vi.advanceTimersByTimeAsync(30_000);
  expect(requests()).toHaveLength(2);
  setForeground(false);
  await vi.advanceTimersByTimeAsync(300_000);
  expect(requests()).toHaveLength(2);
  setForeground(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(requests()).toHaveLength(4);
});

test.each([
  ["a list", listOf("1"), { mode: "on", wallet: WALLET }],
  ["a site without one", { enabled: false, serverBots: true }, { mode: "off", hidden: true }],
  ["an unknown path", new Response("", { status: 404 }), { mode: "off", hidden: false }],
  ["a 404 with a code", refusal(404, "not_found"), { mode: "unreachable" }],
  ["a failure", refusal(500, "broken"), { mode: "unreachable" }],
  ["no list", { enabled: true }, { mode: "unreachable" }],
  ["too many requests", refusal(429, "rate_limited"), { mode: "unreachable" }],
  ["no connection", async () => Promise.reject(new Error("offline")), { mode: "unreachable" }],
])("%s settles the mode", async (_, answer, state) => {
  const { client } = clientOf({ [LIST]: answer });
  expect(await afterRetries(client.settled())).toBe(state.mode);
  expect(client.snapshot()).toMatchObject(state);
});

test("without a connection, a site that had no bot server still has none", async () => {
  await clientOf({ [LIST]: { enabled: false } }).client.settled();
  const { client, answers } = clientOf({});
  expect(await client.settled()).toBe("off");
  answers[LIST] = listOf("1");
  await vi.advanceTimersByTimeAsync(2500);
  expect(client.snapshot().mode).toBe("on");
});

test("waits ten seconds for a first answer", async () => {
  const { client } = clientOf({ [LIST]: () => new Promise(() => {}) });
  const settled = vi.fn();
  void client.settled().then(settled);
  await vi.advanceTimersByTimeAsync(9999);
  expect(settled).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(settled).toHaveBeenCalledWith("checking");
});

test("only the third lost answer in a row means out of reach, and a press asks at once", async () => {
  const changed = vi.fn();
  const stop = onAppEvent(BOTS_CHANGED_EVENT, changed);
  const { client, answers, ids } = clientOf({ [LIST]: listOf("1") });
  await client.refresh();
  answers[LIST] = refusal(429, "rate_limited");
  await client.refresh();
  expect(changed).toHaveBeenCalledTimes(1);
  delete answers[LIST];
  await client.refresh();
  expect(client.snapshot()).toMatchObject({ mode: "on", stale: true });
  expect(changed).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(2500);
  expect(client.snapshot().mode).toBe("on");
  expect(ids()).toEqual(["1"]);
  await vi.advanceTimersByTimeAsync(2500);
  expect(client.snapshot().mode).toBe("unreachable");
  answers[LIST] = listOf("1", "2");
  expect(await client.settled()).toBe("on");
  expect(client.snapshot().stale).toBe(false);
  delete answers[LIST];
  await vi.advanceTimersByTimeAsync(60_000);
  answers[LIST] = listOf("1");
  await vi.advanceTimersByTimeAsync(10_000);
  expect(client.snapshot().mode).toBe("on");
  stop();
});

test("a site that is asked too much is left in peace, and nobody waits for it for good", async () => {
  const { client, answers, timesAsked } = clientOf({ [LIST]: listOf("1") });
  await client.refresh();
  delete answers[LIST];
  const stopped = client.action(serverId("1"), "stop");
  await vi.advanceTimersByTimeAsync(0);
  const tooMuch = refusal(429, "rate_limited");
  answers[LIST] = () => new Promise((give) => setTimeout(give, 10, tooMuch));
  await vi.advanceTimersByTimeAsync(5000);
  answers["DELETE /api/bots/me"] = {};
  const erased = client.eraseAll();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await stopped).toMatchObject({ ok: false });
  expect(await erased).toEqual({ ok: true });
  expect(timesAsked(LIST)).toBeLessThan(8);
});

test("a list from before a write never hides the write", async () => {
  const { client, answers, timesAsked, ids } = clientOf({
    [LIST]: listOf("1"),
    "POST /api/bots": { bot: serverBot({ id: serverId("2") }) },
  });
  await client.refresh();
  const late = lateAnswer();
  answers[LIST] = late.answer;
  const slow = client.refresh();
  const created = await client.create({} as never);
  expect(created).toMatchObject({ ok: true, bot: { id: serverId("2") } });
  expect(ids()).toEqual(["2", "1"]);
  answers[LIST] = listOf("1", "2", "3");
  late.give(listOf("1"));
  await slow;
  expect(ids()).toEqual(["2", "1"]);
  await vi.advanceTimersByTimeAsync(0);
  expect(ids()).toEqual(["1", "2", "3"]);
  expect(timesAsked(LIST)).toBe(3);
});

test("calls that come together share one waiting load", async () => {
  const { client, requests } = clientOf({ [LIST]: listOf() });
  await Promise.all([client.refresh(), client.refresh(), client.refresh(), client.refresh()]);
  expect(requests()).toHaveLength(2);
});

test("asks again soon about a bot that hasn't run yet", async () => {
  const fresh = serverBot({ lastRunAt: null });
  const { client, requests } = clientOf({ [LIST]: { enabled: true, bots: [fresh] } });
  await client.refresh();
  await client.refresh();
  await vi.advanceTimersByTimeAsync(6999);
  expect(requests()).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(1);
  expect(requests()).toHaveLength(3);
});

test("a refusal for want of a balance has it asked for again", async () => {
  const { client, requests } = clientOf({ "POST /api/bots": refusal(409, "wallet_not_set") });
  expect(await client.create({} as BotCreateBody)).toMatchObject({ code: "wallet_not_set" });
  expect(requests()).toEqual(["POST /api/bots", LIST]);
});

test("a refused action says why, and a wrong status is asked for again", async () => {
  const path = `/api/bots/${serverId("1")}`;
  const { client, requests } = clientOf({
    [`POST ${path}/pause`]: refusal(409, "invalid_state", "is stopped"),
    [`POST ${path}/stop`]: Response.json({ error: "text" }, { status: 404 }),
    [`POST ${path}/resume`]: {},
  });
  const pause = await client.action(serverId("1"), "pause");
  expect(pause).toEqual({ ok: false, code: "invalid_state", message: "is stopped" });
  expect(requests()).toEqual([`POST ${path}/pause`, LIST]);
  expect(await client.action(serverId("1"), "stop")).toEqual({ ok: false, code: "runner_off" });
  const resume = client.action(serverId("1"), "resume");
  expect(await afterRetries(resume)).toEqual({ ok: false, code: "unavailable" });
});

test.each([
  ['{"export":{"bots":[]}}', { ok: true, data: { bots: [] } }],
  ["{}", { ok: true, data: null }],
  ['{"export":{"bo', { ok: false, code: "unavailable" }],
])("an export of %s", async (text, result) => {
  const { client } = clientOf({ "GET /api/bots/me": new Response(text) });
  expect(await client.exportAll()).toEqual(result);
});

test("figures of a screen's run are kept once", async () => {
  const { client } = clientOf({ [LIST]: listOf("1") });
  await client.refresh();
  const changed = vi.fn();
  client.subscribe(changed);
  const position = { id: 1, direction: "long", qty: 2, entryPrice: 3, openedUtc: 5 } as const;
  const note = (id: string) =>
    client.noteRun(serverId(id), { absolute: 4, percent: 1 }, [
      { ...position, markPrice: 4, pnlUsd: 2 },
    ]);
  note("1");
  note("1");
  note("9");
  expect(changed).toHaveBeenCalledOnce();
  const { bots, positions } = client.snapshot();
  expect(bots[0]).toMatchObject({ pnlUsd: 4, pnlPct: 1 });
  expect(positions[serverId("1")]).toMatchObject([{ direction: "long", markPrice: 4 }]);
});

test("nothing from before an erase comes back after it", async () => {
  const { client, requests, ids } = clientOf({ [LIST]: listOf("1"), "DELETE /api/bots/me": {} });
  const loads = [client.refresh(), client.refresh()];
  const erased = [client.eraseAll(), client.eraseAll()];
  await Promise.all(loads);
  expect(await Promise.all(erased)).toEqual([{ ok: true }, { ok: true }]);
  expect(ids()).toEqual([]);
  expect(client.snapshot()).toMatchObject({ mode: "on", wallet: null });
  expect(requests()).toEqual([LIST, "DELETE /api/bots/me"]);
});

test("an erase comes after the changes that are on their way, and none slips in before it", async () => {
  const { client, answers, requests } = clientOf({ [LIST]: listOf(), "DELETE /api/bots/me": {} });
  await client.settled();
  const late = lateAnswer();
  answers["PUT /api/bots/wallet"] = late.answer;
  const changed = client.setWallet(1000);
  const erased = client.eraseAll();
  expect(await client.setWallet(2000)).toMatchObject({ code: "unavailable" });
  late.give({ wallet: WALLET });
  expect(await changed).toMatchObject({ ok: true });
  expect(await erased).toEqual({ ok: true });
  expect(requests()).toEqual([LIST, "PUT /api/bots/wallet", "DELETE /api/bots/me"]);
  expect(client.snapshot().wallet).toBeNull();
});

test("an erase for an account that is left meanwhile erases nothing of the next one", async () => {
  setPageOwner("ada");
  const { client, answers, requests } = clientOf({
    [LIST]: listOf("1"),
    "DELETE /api/bots/me": {},
  });
  await client.settled();
  const late = lateAnswer();
  answers["PUT /api/bots/wallet"] = late.answer;
  void client.setWallet(1000);
  const erased = client.eraseAll();
  await vi.advanceTimersByTimeAsync(0);
  raiseAppEvent(ACCOUNT_LEFT_EVENT);
  setPageOwner(null);
  late.give({ wallet: WALLET });
  expect(await erased).toEqual({ ok: false, code: "owner_changed" });
  await vi.advanceTimersByTimeAsync(0);
  expect(requests()).not.toContain("DELETE /api/bots/me");
  expect(client.snapshot().bots).toHaveLength(1);
});

test("leaving the account empties the list, and no late answer fills it again", async () => {
  const { client, answers, ids } = clientOf({ [LIST]: listOf("1") });
  await client.settled();
  const [list, pause] = [lateAnswer(), lateAnswer()];
  answers[LIST] = list.answer;
  answers[`POST ${DETAIL}/pause`] = pause.answer;
  const loading = client.refresh();
  const pausing = client.action(serverId("1"), "pause");
  answers[LIST] = SILENCE;
  raiseAppEvent(ACCOUNT_LEFT_EVENT);
  expect(ids()).toEqual([]);
  list.give(listOf("1"));
  pause.give({ bot: serverBot() });
  await loading;
  expect(await pausing).toEqual({ ok: false, code: "owner_changed" });
  // That there are none isn't known.
  expect(client.snapshot()).toMatchObject({ mode: "checking", bots: [], wallet: null });
});

test("whoever signs in never sees the bots from before as their own", async () => {
  const { client, answers } = clientOf({ [LIST]: listOf("1") });
  await client.settled();
  const [list, pause] = [lateAnswer(), lateAnswer()];
  answers[LIST] = list.answer;
  answers[`POST ${DETAIL}/pause`] = pause.answer;
  const loading = client.refresh();
  const pausing = client.action(serverId("1"), "pause");
  raiseAppEvent(ACCOUNT_ENTERED_EVENT);
  list.give(listOf("1"));
  pause.give({ bot: serverBot() });
  await Promise.all([loading, pausing]);
  expect(client.snapshot()).toMatchObject({ mode: "checking", bots: [] });
});

test("a detail from before a write is read again, and none overtakes another", async () => {
  const { client, answers, timesAsked } = clientOf({
    [LIST]: SILENCE,
    [`POST ${DETAIL}/stop`]: { bot: serverBot({ status: "stopping" }) },
  });
  const late = lateAnswer();
  answers[`GET ${DETAIL}`] = late.answer;
  const details = [client.detail(serverId("1")), client.detail(serverId("1"))];
  await client.action(serverId("1"), "stop");
  answers[`GET ${DETAIL}`] = { bot: serverBot({ status: "stopped" }) };
  late.give({ bot: serverBot() });
  for (const detail of details) expect(await detail).toMatchObject({ bot: { status: "stopped" } });
  expect(client.snapshot().bots).toMatchObject([{ status: "stopped" }]);
  expect(timesAsked(`GET ${DETAIL}`)).toBe(2);
});

test("the list tells whether a write without an answer was carried out", async () => {
  const { client, answers, requests } = clientOf({ [LIST]: listOf("1") });
  const stop = () => client.action(serverId("1"), "stop");
  expect(await stop()).toEqual({ ok: false, code: "unavailable" });
  expect(requests()).toEqual([`POST ${DETAIL}/stop`, LIST]);
  delete answers[LIST];
  const stopped = stop();
  await vi.advanceTimersByTimeAsync(2500);
  const made = serverBot({ id: serverId("2"), clientRef: "web_form" });
  answers[LIST] = { enabled: true, bots: [serverBot({ status: "stopping" }), made] };
  expect(await afterRetries(stopped)).toMatchObject({ ok: true, bot: { status: "stopping" } });
  const created = await client.create({ clientRef: "web_form" } as BotCreateBody);
  expect(created).toMatchObject({ ok: true, bot: { id: made.id } });
  expect(await client.eraseAll()).toMatchObject({ ok: false });
  answers[LIST] = { enabled: true, bots: [] };
  expect(await client.eraseAll()).toEqual({ ok: true });
  delete answers[LIST];
  expect(await afterRetries(stop())).toMatchObject({ ok: false });
  expect(await afterRetries(client.eraseAll())).toMatchObject({ ok: false });
});
