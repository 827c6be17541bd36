import type { Theme } from "./ThemeProvider";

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

export const KLINE_THEME: Record<Theme, KlineColors> = {
  dark: {
    bg: "#16181d",
    grid: "rgba(35,39,46,0.55)",
    axisText: "#a0a7b2",
    up: "#22c55e",
    down: "#f87171",
    volUp: "rgba(34,197,94,0.3)",
    volDown: "rgba(248,113,113,0.3)",
    cross: "rgba(160,167,178,0.75)",
    tagBg: "#e8eaee",
    tagText: "#0b0d10",
    markerText: "#a0a7b2",
    ma: ["#f5b942", "#4aa8ff", "#c77dff"],
    lastLine: "rgba(110,118,129,0.9)",
  },
  light: {
    bg: "#ffffff",
    grid: "rgba(229,231,235,0.8)",
    axisText: "#6b7280",
    up: "#10b981",
    down: "#ef4444",
    volUp: "rgba(16,185,129,0.35)",
    volDown: "rgba(239,68,68,0.35)",
    cross: "rgba(107,114,128,0.75)",
    tagBg: "#1f2937",
    tagText: "#ffffff",
    markerText: "#6b7280",
    ma: ["#f5b942", "#4aa8ff", "#c77dff"],
    lastLine: "rgba(156,163,175,0.9)",
  },
};
