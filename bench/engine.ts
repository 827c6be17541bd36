import { type EngineId, presetsFor } from "../src/engine/catalog";
import { engineTimeframe } from "../src/engine/engineTimeframe";
import { simulateBot } from "../src/engine/simulation/simulator";
import { walkBars } from "../src/engine/testBars";
import { brokerOffset } from "../src/market/clock/brokerClock";
import { quickestMs, report } from "./measure";

const START = Date.UTC(2025, 0, 6) / 1000;
const BARS = walkBars(1000, 11, 0.01).map((bar) => ({ ...bar, time: START + bar.time }));

/** Measures a bot's first run, over 1,000 bars in which every engine trades. */
export async function measureEngine(): Promise<void> {
  await measureRun("dca", {}, 2);
  await measureRun("trend", {}, 2);
  await measureRun("breakout", {}, 2);
  await measureRun("grid", { gridCount: 100 }, 5);
}

async function measureRun(engine: EngineId, changes: object, mostMs: number): Promise<void> {
  const params = { ...presetsFor(engine)[1]?.params, ...changes };
  const run = () =>
    simulateBot({
      bot: {
        id: "bot_1",
        engine,
        symbol: "XAUUSD",
        params,
        investmentUsd: 1000,
        createdAtMs: START * 1000,
      },
      bars: BARS,
      timeframe: engineTimeframe(engine, params),
      offset: brokerOffset(null, START),
      usdToQuote: 1,
      events: [],
      checkpoint: null,
      quote: { price: 2000 },
      nowMs: (START + BARS.length * 3600) * 1000,
    });
  const { trades } = run().summary;
  report(`${engine}, 1,000 bars, ${trades} trades`, await quickestMs(run), mostMs);
}
