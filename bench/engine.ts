import { type EngineId, presetsFor } from "../src/bots/catalog";
import { engineTimeframe } from "../src/bots/engine/engineTimeframe";
import { walkBars } from "../src/bots/engine/testBars";
import { brokerOffset } from "../src/bots/simulation/brokerClock";
import { type SimulationInput, simulateBot } from "../src/bots/simulation/simulator";
import { medianMs, report } from "./measure";

const START = Date.UTC(2025, 0, 6) / 1000;

function simulation(engine: EngineId, barCount: number, params = {}): SimulationInput {
  const preset = presetsFor(engine)[1];
  const bars = walkBars(barCount, 11).map((bar) => ({ ...bar, time: START + bar.time }));
  const settings = { ...preset?.params, ...params };
  return {
    bot: {
      id: "bot_1",
      engine,
      symbol: "XAUUSD",
      params: settings,
      investmentUsd: 1000,
      createdAtMs: START * 1000,
    },
    bars,
    timeframe: engineTimeframe(engine, settings),
    offset: brokerOffset(null, START),
    usdToQuote: 1,
    events: [],
    checkpoint: null,
    quote: { price: 2000 },
    nowMs: (START + barCount * 3600) * 1000,
  };
}

/** Prints what a run of 1,000 bars costs, and valuing a long run again at a new price. */
export function measureEngine(): void {
  for (const engine of ["dca", "trend", "breakout"] as const) {
    const fresh = simulation(engine, 1000);
    report(
      `${engine}, 1,000 bars`,
      medianMs(() => simulateBot(fresh)),
      2,
    );
  }

  const grid = simulation("grid", 1000, { gridCount: 100 });
  report(
    "grid of 100 slots, 1,000 bars",
    medianMs(() => simulateBot(grid)),
    5,
  );

  const long = simulation("grid", 2100, { gridCount: 100 });
  const { checkpoint } = simulateBot(long);
  const revalued = { ...long, bars: long.bars.slice(-1000), checkpoint };
  report(
    "new price, 2,000 equity points",
    medianMs(() => simulateBot(revalued)),
    0.2,
  );
}
