import { expect, test } from "vitest";
import { advancePilot, pausePilot } from "../../../pilot/advancePilot";
import { PILOT_BARS, startedPilot } from "../../../pilot/testPilot";
import { isLeftBehind, pricesInView, reachedBars, runMarks } from "./runMarks";

test("positions and stops are marked at the bars that they came with", () => {
  const session = startedPilot("dca");
  advancePilot(session, PILOT_BARS, 5);
  pausePilot(session);
  const bars = reachedBars(session, PILOT_BARS);
  const marks = runMarks(session, bars);
  const [lot] = session.state.lots;
  expect(bars).toHaveLength(105);
  expect(marks.checkpoints).toEqual([104]);
  expect(marks.positions).toEqual([{ side: "long", price: lot?.entry, bar: 100 }]);
  expect(runMarks(session, bars.slice(-2)).positions[0]?.bar).toBe(0);
  expect(marks.buys.length).toBeGreaterThan(0);
  expect(pricesInView(marks, bars)).toEqual([...marks.targets, lot?.entry]);
});

test("a run is left behind once none of its bars is loaded any more", () => {
  const session = startedPilot("grid");
  advancePilot(session, PILOT_BARS, 5);
  const next = PILOT_BARS.findIndex(({ time }) => time > Number(session.state.lastBarTime));
  expect(isLeftBehind(session, PILOT_BARS.slice(next - 1))).toBe(false);
  expect(isLeftBehind(session, PILOT_BARS.slice(next))).toBe(true);
  expect(isLeftBehind(session, [])).toBe(false);
});

test("a grid comes into view from nearby, not from far away", () => {
  const session = startedPilot("grid");
  const bars = [{ time: 0, open: 100, high: 102, low: 98, close: 100 }];
  const seen = (levels: number[]) =>
    pricesInView({ ...runMarks(session, bars), levels, positions: [] }, bars);
  expect(seen([94, 97, 106])).toEqual([94, 106]);
  expect(seen([93, 97, 106])).toEqual([106]);
});
