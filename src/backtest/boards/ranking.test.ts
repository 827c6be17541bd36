/*
 * Checks the orders that one small set of rows leads to: the board of rows, a preset's figures
 * over its markets, and the boards of presets by return, drawdown and fit. The cases turn on
 * missing figures, which go last or get no place, and on ties, which the later keys settle.
 */
import { expect, test } from "vitest";
import { presetsFor } from "../../engine/catalog";
import { rowOf } from "../testRows";
import { presetFigures } from "./presetFigures";
import { rankBacktestRows } from "./rankBacktestRows";
import { rankFitBoard, rankPresetBoard } from "./rankPresetBoard";

/**
 * EURUSD and USDJPY tie at a return of 3, and USOIL has no return at all.
 */
const rows = [
  rowOf("grid-balanced", "XAUUSD", { totalReturnPct: 1, maxDrawdownPct: 9, trades: 4 }),
  rowOf("grid-balanced", "USDJPY", { totalReturnPct: 3, maxDrawdownPct: 3 }),
  rowOf("grid-balanced", "EURUSD", { totalReturnPct: 3, sharpe: -1 }),
  rowOf("grid-balanced", "USOIL", { sharpe: 2 }),
  rowOf("dca-aggressive", "XAUUSD", { totalReturnPct: -50, maxDrawdownPct: 9 }),
  rowOf("trend-balanced", "XAUUSD", { totalReturnPct: 8 }),
];
const placesOf = (entries: { rank: number | null; presetId: string }[]) =>
  entries.filter((entry) => entry.rank !== null).map((entry) => entry.presetId);

// By drawdown USDJPY leads with 3. Grid and dca on XAUUSD tie at 9, so their returns of 1 and -50
// decide. The rows without a drawdown follow by return: 8, 3, none.
test.each([
  [
    "return",
    ["trend XAUUSD", "grid EURUSD", "grid USDJPY", "grid XAUUSD", "dca XAUUSD", "grid USOIL"],
  ],
  [
    "drawdown",
    ["grid USDJPY", "grid XAUUSD", "dca XAUUSD", "trend XAUUSD", "grid EURUSD", "grid USOIL"],
  ],
  [
    "sharpe",
    ["grid USOIL", "grid EURUSD", "trend XAUUSD", "grid USDJPY", "grid XAUUSD", "dca XAUUSD"],
  ],
] as const)("sorted by %s a missing figure goes last", (sort, order) => {
  const ranked = rankBacktestRows(rows, { symbol: "all", engine: "all", style: "all", sort });
  expect(ranked.map(({ engine, symbol }) => `${engine} ${symbol}`)).toEqual(order);
  expect(ranked.map(({ rank }) => rank)).toEqual([1, 2, 3, 4, 5, 6]);
});

test("a preset's figures count every market, and name the first of its best ones", () => {
  // The median is that of 1, 3 and 3, as USOIL has no return, though it counts among the 4
  // symbols. Only XAUUSD has trades, so their sum is 4.
  expect(presetFigures(rows, "grid", "balanced")).toMatchObject({
    symbols: 4,
    profitable: 3,
    medianReturnPct: 3,
    best: { symbol: "EURUSD", totalReturnPct: 3 },
    worstDrawdownPct: 9,
    trades: 4,
  });
  expect(presetFigures(rows, "breakout", "balanced")).toBeNull();
});

test("presets without the board's figure are listed behind the ranked ones", () => {
  const byReturn = rankPresetBoard(rows, presetsFor(), "return");
  expect(byReturn).toHaveLength(12);
  expect(placesOf(byReturn)).toEqual(["trend-balanced", "grid-balanced", "dca-aggressive"]);
  const byStability = rankPresetBoard(rows, presetsFor(), "stability");
  // Both have a worst drawdown of 9, and the median returns of 3 and -50 settle it; trend-balanced
  // has no drawdown and so no place.
  expect(placesOf(byStability)).toEqual(["grid-balanced", "dca-aggressive"]);
});

test("presets of an engine that fits the market best come by their return there", () => {
  // Trend and breakout tie at 90. Of their presets only trend-balanced has a return on XAUUSD, so
  // it leads, and the others follow by preset id.
  const fit = { grid: 70, dca: 20, trend: 90, breakout: 90 };
  const board = rankFitBoard(rows, presetsFor(), fit, "XAUUSD");
  expect(placesOf(board).slice(0, 4)).toEqual([
    "trend-balanced",
    "breakout-aggressive",
    "breakout-balanced",
    "breakout-conservative",
  ]);
  // Without fit scores no entry can be placed, whatever its returns.
  expect(placesOf(rankFitBoard(rows, presetsFor(), null, "XAUUSD"))).toEqual([]);
  const onYen = rankFitBoard(rows, presetsFor(), fit, "USDJPY");
  expect(onYen.find(({ presetId }) => presetId === "grid-balanced")?.marketReturnPct).toBe(3);
});
