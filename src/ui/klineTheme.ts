import { alpha } from "./alpha";
import { THEME_COLORS, type ThemeTokens } from "./colors";
import type { Theme } from "./ThemeProvider";
import { PICK, type ThemePick } from "./usePick";

/** The candlestick chart's colours. */
export interface KlineColors {
  bg: string;
  grid: string;
  axisText: string;
  up: string;
  down: string;
  volUp: string;
  volDown: string;
  cross: string;
  tagBg: string;
  tagText: string;
  markerText: string;
  /** One a moving average, in the order of the chart's periods. */
  ma: readonly [string, string, string];
  lastLine: string;
}

const klineColors = (c: ThemeTokens, pick: ThemePick): KlineColors => ({
  bg: c.bgSurface,
  grid: alpha(c.borderSubtle, pick(0.55, 0.8)),
  axisText: c.textSecondary,
  up: c.gain,
  down: c.loss,
  volUp: alpha(c.gain, pick(0.3, 0.35)),
  volDown: alpha(c.loss, pick(0.3, 0.35)),
  cross: alpha(c.textSecondary, 0.75),
  tagBg: pick("#e8eaee", "#1f2937"),
  tagText: pick("#0b0d10", "#ffffff"),
  markerText: c.textSecondary,
  ma: ["#f5b942", "#4aa8ff", "#c77dff"],
  lastLine: alpha(c.textMuted, 0.9),
});

export const KLINE_THEME: Record<Theme, KlineColors> = {
  dark: klineColors(THEME_COLORS.dark, PICK.dark),
  light: klineColors(THEME_COLORS.light, PICK.light),
};
