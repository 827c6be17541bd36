/*
 * Shows a round button over the chart that hands its press to onPress, and takes it away as soon
 * as the shared state says that the chart is at its newest bar.
 */
import { Lucide, Tappable, themed, useSheet, useTokens } from "../../ui";
import { type KlineState, useIsAtLatest } from "./klineState";

interface LatestButtonProps {
  state: KlineState;
  seriesKey: string;
  label: string;
  onPress(): void;
}

/** Floats over the bars while the newest one is out of view. */
export function LatestButton({ state, seriesKey, label, onPress }: LatestButtonProps) {
  const sheet = useSheet(sheets);
  const { textPrimary } = useTokens();
  // This hook runs on each render, as nothing returns before it. A hook placed below would be
  // skipped while the button is hidden, which React doesn't allow.
  if (useIsAtLatest(state, seriesKey)) return null;
  return (
    <Tappable
      testID="market-chart-latest"
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={8}
      onPress={onPress}
      style={sheet.button}
    >
      <Lucide name="ChevronsRight" width={16} color={textPrimary} />
    </Tappable>
  );
}

const sheets = themed((c) => ({
  button: {
    position: "absolute",
    right: 88,
    bottom: 36,
    alignItems: "center",
    justifyContent: "center",
    width: 32,
    height: 32,
    borderWidth: 1,
    borderColor: c.borderStrong,
    borderRadius: 16,
    backgroundColor: c.bgElevated,
  },
}));
