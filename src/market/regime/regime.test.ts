import { expect, test } from "vitest";
import type { PriceBar } from "../bars/candle";
import {
  analyseBars,
  bestEngine,
  classify,
  cleanBars,
  fitScores,
  type RegimeMetrics,
} from "./regime";

const CALM: RegimeMetrics = {
  bars: 500,
  lookback: 120,
  netMovePct: -0.3,
  efficiency: 0.05,
  atrPct: 0.2,
  volatilityRank: 0.15,
  atrVsMedian: 0.9,
  breakout: null,
  breakoutAtr: null,
};

test.each<[string, Partial<RegimeMetrics>, number[], string]>([
  ["ranging", {}, [90, 81, 0, 0], "grid"],
  [
    "trending_up",
    { efficiency: 0.22, netMovePct: 1.2, atrVsMedian: 1.1, volatilityRank: 0.5 },
    [11, 25, 85, 2],
    "trend",
  ],
  [
    "trending_down",
    { efficiency: 0.3, netMovePct: -2, atrVsMedian: 1, volatilityRank: 0.6 },
    [0, 8, 100, 0],
    "trend",
  ],
  [
    "breakout",
    {
      efficiency: 0.08,
      netMovePct: 0.4,
      breakout: "up",
      breakoutAtr: 0.8,
      atrVsMedian: 1.3,
      volatilityRank: 0.95,
    },
    [45, 52, 57, 95],
    "breakout",
  ],
  [
    "high_volatility",
    { efficiency: 0.1, netMovePct: 0.1, atrVsMedian: 1.6, volatilityRank: 0.92 },
    [75, 80, 25, 45],
    "dca",
  ],
])("how the engines fit a %s market", (regime, measures, scores, best) => {
  const metrics = { ...CALM, ...measures };
  const fit = fitScores(metrics);
  expect(classify(metrics)).toBe(regime);
  expect(Object.values(fit)).toEqual(scores);
  expect(bestEngine(fit)).toBe(best);
});

test("of equal scores the first engine's is best", () => {
  expect(bestEngine({ grid: 60, dca: 60, trend: 0, breakout: 60 })).toBe("grid");
});

/** Hourly bars that close at the given prices and reach one beyond them. */
function barsAt(closes: number[]): PriceBar[] {
  return closes.map((close, i) => ({
    time: (i + 1) * 3600,
    open: close,
    high: close + 1,
    low: close - 1,
    close,
  }));
}

/** Prices that go up and down by one. */
const ranging = (count: number) => Array.from({ length: count }, (_, i) => 100 + (i % 2));

test("a reading needs 150 sound bars", () => {
  const rising = barsAt(Array.from({ length: 150 }, (_, i) => 100 + i));
  expect(analyseBars(rising.slice(1))).toBeNull();
  expect(analyseBars(rising)).toMatchObject({
    regime: "trending_up",
    lastBarTime: 150 * 3600,
    metrics: {
      bars: 150,
      netMovePct: (120 / 129) * 100,
      efficiency: 1,
      atrPct: (2 / 249) * 100,
      volatilityRank: 0,
      atrVsMedian: 1,
    },
  });
});

test("of bars with one time the later counts, and impossible ones don't", () => {
  const [first, second, third] = barsAt([100, 101, 102]) as [PriceBar, PriceBar, PriceBar];
  const again = { ...first, close: 100.5 };
  const bars = [second, first, again, { ...third, high: 90 }, { ...third, low: 0 }];
  expect(cleanBars(bars)).toEqual([again, second]);
});

test("a breakout leaves the channel of a ranging market and stays outside", () => {
  const calm = ranging(200);
  expect(analyseBars(barsAt([...calm, 106]))?.metrics).toMatchObject({ breakout: "up" });
  expect(analyseBars(barsAt([...calm, 94]))?.metrics).toMatchObject({ breakout: "down" });
  expect(analyseBars(barsAt([...calm, 106, 107, 106]))?.regime).toBe("breakout");
  expect(analyseBars(barsAt([...calm, 106, 100]))?.metrics.breakout).toBeNull();
  expect(analyseBars(barsAt([...calm, 102.5]))?.metrics.breakout).toBeNull();
  const rising = calm.map((price, i) => price + i);
  expect(analyseBars(barsAt([...rising, 310]))?.regime).toBe("trending_up");
});
