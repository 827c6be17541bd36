import "../src/platform/browser/testServices";
import { createApi } from "../site/app";
import { INSTRUMENTS } from "../site/market/instruments";
import { DeviceBotRun } from "../src/bots/device/DeviceBotRun";
import { saveUserBots } from "../src/bots/device/deviceBots";
import { LiveTradingProvider } from "../src/bots/LiveTradingProvider";
import { IDLE_SIMULATION } from "../src/bots/results/botSimulationState";
import type { CanonicalSymbol } from "../src/market/symbols";
import { createStore } from "../src/platform/stores/createStore";
import { manyBots } from "./manyBots";
import { quickestMs, report } from "./measure";

const BOTS = 50;

/** Measures a new price for every bot of a long list: valued, stored, its fills looked through. */
export async function measureNewPrice(): Promise<void> {
  const site = createApi();
  globalThis.fetch = async (path, options) => site.request(String(path), options);
  const bots = manyBots(BOTS);
  saveUserBots(bots);
  const provider = new LiveTradingProvider();
  const market = { usdJpy: 150 };
  const runs = bots.map((bot) => {
    const { price } = INSTRUMENTS[bot.symbol as CanonicalSymbol];
    const state = createStore(IDLE_SIMULATION);
    return { price, run: new DeviceBotRun(bot, { price, ...market }, provider, state) };
  });
  await Promise.all(runs.map(({ run }) => run.catchUp(true, new AbortController().signal)));

  let rise = 1;
  const reprice = async () => {
    rise += 0.0001;
    for (const { price, run } of runs) run.reprice({ price: price * rise, ...market });
  };
  report("new price, a bot of 50", (await quickestMs(reprice)) / BOTS, 0.2);
}
