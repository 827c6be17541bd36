import { expect, test } from "vitest";
import { ENGINE_IDS, type EngineId, TIERS } from "../engine/catalog";
import type { SimState } from "../engine/state";
import { advancePilot, pausePilot } from "./advancePilot";
import type { PilotSession } from "./pilotSession";
import { resteerPilot } from "./resteerPilot";
import { presetSteering } from "./steering";
import { PILOT_BARS, startedPilot } from "./testPilot";

function pick<T>(random: () => number, choices: readonly T[]): T {
  return choices[Math.floor(random() * choices.length)] as T;
}

function seeded(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1_103_515_245 + 12_345) % 2 ** 31;
    return state / 2 ** 31;
  };
}

/** Whatever is held can leave: every position has the order that ends it. */
function isCovered({ engine, lots, orders }: SimState): boolean {
  const tag = { grid: "grid-sell", dca: "tp", trend: "stop", breakout: "stop" }[engine];
  const exits = orders.filter((order) => order.tag === tag);
  return (
    exits.length === lots.length &&
    lots.every(({ slot, qty }) => exits.some((exit) => exit.slot === slot && exit.qty === qty))
  );
}

function addsUp({ cash, realizedQuote, lots }: SimState): boolean {
  const openFees = lots.reduce((sum, { entryFee }) => sum + entryFee, 0);
  return Math.abs(cash - (1_000_000 + realizedQuote - openFees)) < 1e-4;
}

/**
 * Flies over all bars, with new settings out of the seed at every checkpoint. With ticks it takes
 * so many bars at a time and is stored after each.
 */
function fly(engine: EngineId, seed: number, ticks?: () => number): PilotSession {
  const random = seeded(seed);
  let session = startedPilot(engine);
  while (session.state.lastBarTime !== PILOT_BARS.at(-1)?.time) {
    advancePilot(session, PILOT_BARS, ticks?.());
    if (ticks) session = JSON.parse(JSON.stringify(session));
    if (session.status === "running") continue;

    const price = session.state.last;
    const bias = pick(random, ["both", "long", "short"] as const);
    resteerPilot(
      session,
      {
        steering: {
          ...presetSteering(engine, pick(random, TIERS), price, 2),
          bias,
          exposurePct: 10 + random() * 90,
        },
        rhythm: session.rhythm,
        guards: session.guards,
        mode: pick(random, ["keep", "keep", "flat"] as const),
        entry: pick(random, [undefined, "long", "short"] as const),
      },
      // What lies beyond the checkpoint must make no difference.
      ticks
        ? PILOT_BARS.filter(({ time }) => time <= (session.state.lastBarTime ?? 0))
        : PILOT_BARS,
    );
    expect(session.state.investmentQuote).toBe(10_000 * session.steering.exposurePct);
    if (!isCovered(session.state)) expect.fail(`unprotected at ${session.state.lastBarTime}`);
    if (!addsUp(session.state)) expect.fail(`doesn't add up at ${session.state.lastBarTime}`);
  }
  return session;
}

test.each(ENGINE_IDS)("a %s run comes out the same however its ticks cut the way", (engine) => {
  for (const seed of [1, 2, 3]) {
    const whole = fly(engine, seed);
    const random = seeded(seed + 100);
    const cut = fly(engine, seed, () => Math.floor(random() * 9));
    expect(whole.log.length).toBeGreaterThan(20);
    expect(whole.state.tradeCount).toBeGreaterThan(5);
    expect(JSON.stringify(cut)).toBe(JSON.stringify(whole));
  }
});

test("what is decided at a checkpoint holds from its price on", () => {
  const session = startedPilot("trend");
  advancePilot(session, PILOT_BARS, 5);
  pausePilot(session);
  const steering = { ...session.steering, bias: "long" as const };
  const guards = { stopLossPct: 5, takeProfitPct: 9 };
  resteerPilot(session, { ...session, steering, guards, mode: "keep", entry: "long" }, PILOT_BARS);
  expect(session).toMatchObject({ guards, mark: { bars: 0 }, state: { lots: [{ side: "long" }] } });
  pausePilot(session);
  resteerPilot(session, { ...session, mode: "flat" }, PILOT_BARS);
  expect(session.state.lots).toEqual([]);
});
