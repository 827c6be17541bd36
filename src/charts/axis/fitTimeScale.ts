import { buildTickMarks, type TickMark } from "./buildTickMarks";
import { TickMarkWeight } from "./timeWeights";

export interface TimeAxisMark extends TickMark {
  coord: number;
  /** Its label may stick out of the pane and is then moved inside. */
  needAlignCoordinate: boolean;
}

export interface TimeScaleLayout {
  width: number;
  /** Between neighbouring points. */
  barSpacing: number;
  /** The point indexes inside the pane; the lowest can be below 0. */
  visibleLeft: number;
  visibleRight: number;
  indexToCoordinate(index: number): number;
  marks: TimeAxisMark[];
  /** Labels from this weight on are bold. */
  maxWeight: number;
}

const MIN_BAR_SPACING = 0.5;

/** Lays all points out over the pane's width; where they don't fit, the oldest fall off its left. */
export function fitTimeScale(
  weights: readonly number[],
  width: number,
  fontSize: number,
): TimeScaleLayout {
  const count = weights.length;
  if (count === 0 || width <= 0) {
    return {
      width,
      barSpacing: 0,
      visibleLeft: 0,
      visibleRight: -1,
      indexToCoordinate: () => 0,
      marks: [],
      maxWeight: 0,
    };
  }
  const barSpacing = Math.min(Math.max(width / count, MIN_BAR_SPACING), width / 2);
  const indexToCoordinate = (index: number) => width - (count - index - 0.5) * barSpacing - 1;
  const visibleLeft = Math.floor(count - width / barSpacing);
  const visibleRight = count - 1;

  const labelSpace = (fontSize + 4) * 5;
  const edge = Math.round(labelSpace / barSpacing);
  const marks = buildTickMarks(weights, Math.ceil(labelSpace / barSpacing))
    .filter(({ index }) => index >= visibleLeft)
    .map(({ index, weight }) => ({
      index,
      weight,
      coord: indexToCoordinate(index),
      needAlignCoordinate: index <= Math.max(visibleLeft, 0) + edge || index >= visibleRight - edge,
    }));
  return {
    width,
    barSpacing,
    visibleLeft,
    visibleRight,
    indexToCoordinate,
    marks,
    maxWeight: boldWeight(Math.max(0, ...marks.map((mark) => mark.weight))),
  };
}

/** Labels of hours look alike, whichever part of the day they begin. */
function boldWeight(heaviest: number): number {
  const isHours = heaviest > TickMarkWeight.Hour1 && heaviest < TickMarkWeight.Day;
  return isHours ? TickMarkWeight.Hour1 : heaviest;
}
