import { TIME_LABEL_SPACE } from "./axisSizes";
import { buildTickMarks, type TickMark } from "./buildTickMarks";
import { TickMarkWeight } from "./timeWeights";

interface TimeAxisMark extends TickMark {
  coord: number;
  /** Its label may stick out of the pane and is then moved inside. */
  needAlignCoordinate: boolean;
}

export interface TimeScaleLayout {
  /** Between neighbouring points. */
  barSpacing: number;
  indexToCoordinate(index: number): number;
  marks: TimeAxisMark[];
  /** Labels from this weight on are bold. */
  maxWeight: number;
}

/** Lays all points out over the pane's width, the newest at its right. */
export function fitTimeScale(weights: readonly number[], width: number): TimeScaleLayout {
  const count = weights.length;
  if (count === 0 || width <= 0) {
    return { barSpacing: 0, indexToCoordinate: () => 0, marks: [], maxWeight: 0 };
  }
  const barSpacing = width / Math.max(count, 2);
  const indexToCoordinate = (index: number) => width - (count - index - 0.5) * barSpacing - 1;
  const labelSpace = TIME_LABEL_SPACE / barSpacing;
  const edge = Math.round(labelSpace);
  const marks = buildTickMarks(weights, Math.ceil(labelSpace)).map(({ index, weight }) => ({
    index,
    weight,
    coord: indexToCoordinate(index),
    needAlignCoordinate: index <= edge || index >= count - 1 - edge,
  }));
  const heaviest = Math.max(...marks.map((mark) => mark.weight));
  return { barSpacing, indexToCoordinate, marks, maxWeight: boldWeight(heaviest) };
}

/** Labels of hours look alike, whichever part of the day they begin. */
function boldWeight(heaviest: number): number {
  const isHours = heaviest > TickMarkWeight.Hour1 && heaviest < TickMarkWeight.Day;
  return isHours ? TickMarkWeight.Hour1 : heaviest;
}
