import { beforeEach, expect, test } from "vitest";
import { appendSimEvent, readSimJournal, SIM_JOURNAL_KEY } from "./journal";

beforeEach(() => localStorage.clear());

const pause = (atUtc: number) => ({
  id: `pause:bot_one:${atUtc}`,
  botId: "bot_one",
  kind: "pause",
  atUtc,
});

test("keeps the newest 200 events and no repeats", () => {
  const first = appendSimEvent(pause(1000));
  expect(appendSimEvent(pause(1500))).toEqual(first);
  expect(appendSimEvent({ ...pause(9000), id: "pause:bot_one:1000" })).toEqual(first);
  appendSimEvent({ ...pause(1500), botId: "bot_two" });
  appendSimEvent(pause(1900));
  expect(readSimJournal().map(({ atUtc }) => atUtc)).toEqual([1900, 1500, 1000]);

  for (let at = 1; at <= 200; at++) appendSimEvent(pause(at * 10_000));
  expect(readSimJournal()).toHaveLength(200);
  expect(readSimJournal()[0]?.atUtc).toBe(2_000_000);
});

test("reads what it can of a damaged journal", () => {
  const event = { ...pause(1), simulation: true, storedLocally: true };
  const stored = [event, null, "x", { ...event, atUtc: "1" }, { ...event, simulation: 1 }];
  const odd = { ...event, id: "2", amount: "much", position: { symbol: 7, pnlUsd: 3 } };
  localStorage.setItem(SIM_JOURNAL_KEY, JSON.stringify([...stored, odd]));
  expect(readSimJournal()).toEqual([event, { ...event, id: "2", position: { pnlUsd: 3 } }]);

  localStorage.setItem(SIM_JOURNAL_KEY, '[{"id":"pau');
  expect(readSimJournal()).toEqual([]);
});
