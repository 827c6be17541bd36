import { useWindowDimensions } from "react-native";

/** At least this much of a row that wraps, in percent, and more where the phone enlarges texts. */
export function useShare(percent: number) {
  const enlarged = Math.max(1, useWindowDimensions().fontScale);
  return { flexGrow: 1, flexBasis: `${percent * enlarged}%` } as const;
}
