import { TickMarkWeight } from "./timeWeights";

/** What the label of a time mark says. */
export const TickMarkType = {
  Year: 0,
  Month: 1,
  DayOfMonth: 2,
  Time: 3,
  TimeWithSeconds: 4,
} as const;

export type TickMarkType = (typeof TickMarkType)[keyof typeof TickMarkType];

export function weightToTickMarkType(
  weight: number,
  timeVisible: boolean,
  secondsVisible: boolean,
): TickMarkType {
  if (weight > TickMarkWeight.Month) return TickMarkType.Year;
  if (weight === TickMarkWeight.Month) return TickMarkType.Month;
  if (weight === TickMarkWeight.Day || !timeVisible) return TickMarkType.DayOfMonth;
  const isSeconds = weight <= TickMarkWeight.Second;
  return isSeconds && secondsVisible ? TickMarkType.TimeWithSeconds : TickMarkType.Time;
}
