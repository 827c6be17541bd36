import { expect, test } from "vitest";
import { buildCurveModel } from "./buildCurveModel";
import { buildModel } from "./buildModel";
import type { Chart, ChartSeries } from "./chartModel";
import { createTextRuler } from "./textRuler";

const BOX = { width: 330, pixelRatio: 3 };

/** Knows every text, each letter `width` wide. */
const ruler = (width: number) => ({
  widthOf: (text: string) => text.length * width,
  missing: new Set<string>(),
});

const series = (id: string, points: [time: number, value: number][]): ChartSeries => ({
  id,
  color: "#10B981",
  data: points.map(([time, value]) => ({ time, value })),
});

const chart = (...all: ChartSeries[]): Chart => ({
  series: all,
  height: 220,
  priceFormatter: (value) => `${value.toFixed(2)}%`,
  tickMarkFormatter: (time) => `${time}`,
});

const DAY = 86_400;

test("without points there is nothing to draw", () => {
  for (const build of [buildModel, buildCurveModel]) {
    expect(build(chart(series("a", [])), BOX, ruler(7))).toBeNull();
  }
});

test("a chart waits for its texts, and asks for all of them in two rounds", () => {
  const curve = chart(
    series("a", [
      [0, -12],
      [DAY, 40],
      [2 * DAY, 37],
    ]),
  );
  const widths = new Map<string, number>();
  let rounds = 0;
  for (; rounds < 5; rounds++) {
    const asking = createTextRuler(widths);
    if (buildModel(curve, BOX, asking)) break;
    expect(asking.missing.size).toBeGreaterThan(0);
    for (const probe of asking.missing) widths.set(probe, probe.length * 7);
  }
  expect(rounds).toBeLessThanOrEqual(2);
});

test("series with different times share one axis, each line on its own points", () => {
  const model = buildModel(
    chart(
      series("a", [
        [0, 1],
        [2 * DAY, 3],
      ]),
      series("b", [
        [DAY, 2],
        [2 * DAY, 3],
      ]),
    ),
    BOX,
    ruler(7),
  );
  const xs = model?.paths.map(({ line }) => [...line.matchAll(/[ML]([\d.]+)/g)].map((at) => at[1]));
  expect(xs?.map((own) => own.length)).toEqual([2, 2]);
  expect(xs?.[0]?.[1]).toBe(xs?.[1]?.[1]);
  const [first, second] = model?.valueLabels ?? [];
  expect((first?.top ?? 0) - (second?.top ?? 0)).toBeCloseTo(17);
});

test("a single point is drawn as a stroke in the right half", () => {
  const model = buildModel(chart(series("a", [[0, 5]])), BOX, ruler(7));
  const { paneWidth = 0, paths, timeLabels } = model ?? {};
  const y = paths?.[0]?.line.split(/[ L]/)[1];
  expect(paths?.[0]?.line).toBe(
    `M${(paneWidth / 2 - 1).toFixed(2)} ${y}L${(paneWidth - 1).toFixed(2)} ${y}`,
  );
  expect(timeLabels).toMatchObject([{ bold: true }]);
});

test("a single day of drawdown is a block below the pane's top, not a triangle", () => {
  const area = { color: "red", topOpacity: 0, bottomOpacity: 1 };
  const [path] = buildModel(chart({ ...series("a", [[0, -5]]), area }), BOX, ruler(7))?.paths ?? [];
  const [start, end] = [...(path?.line ?? "").matchAll(/[ML]([\d.]+)/g)].map((at) => at[1]);
  expect(path?.fill?.path).toBe(`${path?.line}L${end} 0L${start} 0Z`);
});

test("an area is closed along the pane's top, and a level line shows where its value is in view", () => {
  const area = { color: "red", topOpacity: 0, bottomOpacity: 1 };
  const draw = (price: number) =>
    buildModel(
      chart({
        ...series("a", [
          [0, 0],
          [DAY, -4],
        ]),
        area,
        priceLine: { price, color: "grey" },
      }),
      BOX,
      ruler(7),
    )?.paths[0];
  const { line, fill, priceLine } = draw(0) ?? {};
  const [start, end] = [...(line ?? "").matchAll(/[ML]([\d.]+)/g)].map((at) => at[1]);
  expect(fill?.path).toBe(`${line}L${end} 0L${start} 0Z`);
  expect(priceLine?.y).toBeCloseTo(0.08 * 192, 0);
  expect(draw(30)?.priceLine).toBeUndefined();
});

test("the price axis follows its texts; that of a single curve holds a whole loss", () => {
  const axisWidths = (lowest: number) => {
    const curve = chart(
      series("a", [
        [0, 1],
        [DAY, lowest],
      ]),
    );
    return [buildModel, buildCurveModel].map((build) => build(curve, BOX, ruler(7))?.axisWidth);
  };
  expect(axisWidths(2)).toEqual([56, 78]);
  expect(axisWidths(-99)).toEqual([78, 78]);
});

test("a curve of its own keeps every point, in the order given", () => {
  const repeated = chart(
    series("a", [
      [DAY, 1],
      [0, 2],
      [DAY, 3],
    ]),
  );
  const pointsOf = (line = "") =>
    new Set([...line.matchAll(/[ML]([\d.]+)/g)].map((at) => at[1])).size;
  expect(pointsOf(buildCurveModel(repeated, BOX, ruler(7))?.paths[0]?.line)).toBe(3);
  expect(pointsOf(buildModel(repeated, BOX, ruler(7))?.paths[0]?.line)).toBe(2);
});

test("a box no wider than its axis draws nothing that is wrong", () => {
  const model = buildCurveModel(
    chart(series("a", [[0, 1]])),
    { width: 40, pixelRatio: 2 },
    ruler(7),
  );
  expect(model).toMatchObject({
    paneWidth: 0,
    timeLabels: [],
    paths: [{ line: "M0.00 95.50L0.00 95.50" }],
  });
});
