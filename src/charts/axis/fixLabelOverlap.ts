import { VALUE_LABEL_HEIGHT } from "./axisSizes";

interface Label {
  /** Where the label's value lies. */
  coordinate: number;
}

interface LabelPosition extends Label {
  /** Where the label is drawn, so that none covers another. */
  fixedCoordinate: number;
}

/** 1 for the labels of the pane's upper half, which make room upwards; -1 for the lower half. */
type Direction = 1 | -1;

/** Spreads the labels of the price axis from its middle outwards. */
export function fixLabelOverlap<L extends Label>(
  labels: readonly L[],
  height: number,
): (L & LabelPosition)[] {
  const positions = labels.map((label) => ({
    ...label,
    fixedCoordinate: pullInside(label.coordinate, height),
  }));
  const upper = positions.filter((label) => label.coordinate <= height / 2);
  const lower = positions.filter((label) => label.coordinate > height / 2);
  upper.sort((a, b) => b.coordinate - a.coordinate);
  lower.sort((a, b) => a.coordinate - b.coordinate);
  recalculateOverlapping(upper, 1, height);
  recalculateOverlapping(lower, -1, height);
  return positions;
}

/** A label at an edge of the pane moves inside; one farther out is left where it is. */
function pullInside(coordinate: number, height: number): number {
  const allowance = Math.floor(VALUE_LABEL_HEIGHT / 2);
  if (Math.abs(coordinate - height) < allowance) return height - allowance;
  return Math.abs(coordinate) < allowance ? allowance : coordinate;
}

/**
 * Moves each label of one half, given from the middle outwards, off the one before it. Where
 * that pushes it out of the pane, its whole group moves back into the room before the group.
 */
function recalculateOverlapping(
  labels: readonly LabelPosition[],
  direction: Direction,
  height: number,
): void {
  const [first] = labels;
  if (!first) return;
  const firstEdge = first.fixedCoordinate - VALUE_LABEL_HEIGHT / 2;
  let room = Math.max(0, direction * (height / 2 - firstEdge));
  let groupStart = 0;
  let previous = first;
  for (const [index, label] of labels.entries()) {
    if (index === 0) continue;
    const gap = direction * (previous.fixedCoordinate - label.fixedCoordinate) - VALUE_LABEL_HEIGHT;
    if (gap >= 0) {
      groupStart = index;
      room = gap;
    } else {
      label.fixedCoordinate = previous.fixedCoordinate - direction * VALUE_LABEL_HEIGHT;
      const edge = label.fixedCoordinate - (direction * VALUE_LABEL_HEIGHT) / 2;
      const overhang = direction === 1 ? -1 - edge : edge - height;
      const isOutside = direction === 1 ? edge < 0 : edge > height;
      if (isOutside && room > 0) {
        const shift = Math.min(overhang, room);
        for (const member of labels.slice(groupStart)) member.fixedCoordinate += direction * shift;
        room -= shift;
      }
    }
    previous = label;
  }
}
