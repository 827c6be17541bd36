import { expect, test } from "vitest";
import { ENGINE_IDS, presetsFor } from "../../engine/catalog";
import { matchingCheckpoint, readCheckpoint } from "../../engine/simulation/simCheckpoint";
import { createSimState } from "../../engine/state";
import { stepBar } from "../../engine/stepBar";
import { walkBars } from "../../engine/testBars";
import { readSimJournal } from "../journal/journal";
import { loadUserBots, SIM_CHECKPOINT_PREFIX } from "./deviceBots";
import { simInput } from "./simInput";
import stored from "./storedBot.json";

const checkpoint = stored["halvoquin_bot_sim_v2:bot_mm8yx1xc"];

test("what an earlier version has stored of a bot is read whole", () => {
  for (const [key, value] of Object.entries(stored)) {
    localStorage.setItem(key, JSON.stringify(value));
  }
  expect(loadUserBots()).toEqual(stored.halvoquin_mock_bots_v2);
  expect(readSimJournal()).toEqual(stored.halvoquin_sim_journal_v1);
  const [bot] = loadUserBots();
  const progress = localStorage.getItem(`${SIM_CHECKPOINT_PREFIX}${bot?.id}`) ?? "";
  const known = readCheckpoint(JSON.parse(progress));
  expect(bot && matchingCheckpoint(known, simInput(bot), "H1")).toEqual(checkpoint);
});

test("the engines go on with the names that an earlier version has stored", () => {
  const states = ENGINE_IDS.map((engine) => {
    const params = presetsFor(engine)[1]?.params ?? {};
    const state = createSimState({ engine, params, investmentQuote: 1e6, symbol: "XAUUSD" });
    for (const bar of walkBars(300, 11, 0.01)) {
      stepBar(state, bar, { trading: true, recordEquity: true });
    }
    return { ...state, params: checkpoint.state.params };
  });
  expect(namesIn(states)).toEqual(expect.arrayContaining(namesIn(checkpoint.state)));
});

/** The names of all fields, at any depth. */
function namesIn(record: unknown): string[] {
  return [...new Set(JSON.stringify(record).match(/"\w+"(?=:)/g))];
}
