import { type Theme, useTheme } from "./ThemeProvider";

/** The frame's and the home page's colours. */
interface ColorPalette {
  gold: string;
  goldDark: string;
  goldLight: string;
  green: string;
  red: string;
  ink: string;
  muted: string;
  line: string;
  surface: string;
  page: string;
  topbar: string;
}

/** The colours of every other page. */
export interface ThemeTokens {
  bgPrimary: string;
  bgSurface: string;
  bgElevated: string;
  borderSubtle: string;
  borderStrong: string;
  textPrimary: string;
  textSecondary: string;
  textMuted: string;
  brandPrimary: string;
  brandHover: string;
  gain: string;
  loss: string;
}

/** Colours that recur on the pages beside the two sets above. */
interface SharedColors {
  /** Text on a gold fill. */
  onGold: string;
  /** Text on a fill in the brand's colour. */
  onBrand: string;
  /** The fill of a primary button, as a gradient for `bg`. */
  goldFill: string;
  /** The picked entry of a list or a menu: its text and its fill. */
  pickedText: string;
  pickedFill: string;
  cardBorder: string;
  /** What stands still: a paused bot, a feed without prices. */
  idle: string;
  /** A table's column heads and the rules between its rows. */
  headText: string;
  rowLine: string;
}

/** Every named colour of a theme, as style sheets take them. */
export type ThemeColors = ColorPalette & ThemeTokens & SharedColors;

const COLORS: Record<Theme, ColorPalette> = {
  dark: {
    gold: "#e6b64f",
    goldDark: "#e7bd62",
    goldLight: "#332a16",
    green: "#4ebd79",
    red: "#f16c77",
    ink: "#e3e5e9",
    muted: "#80868f",
    line: "#22272e",
    surface: "#14191f",
    page: "#0c1016",
    topbar: "#090d12",
  },
  light: {
    gold: "#d7a03a",
    goldDark: "#a97620",
    goldLight: "#fff4da",
    green: "#21a856",
    red: "#f34f5b",
    ink: "#25272b",
    muted: "#8b8e95",
    line: "#eeeff1",
    surface: "#ffffff",
    page: "#fdfdfd",
    topbar: "#ffffff",
  },
};

const TOKENS: Record<Theme, ThemeTokens> = {
  dark: {
    bgPrimary: "#0a0c0e",
    bgSurface: "#16181d",
    bgElevated: "#1f2228",
    borderSubtle: "#23272e",
    borderStrong: "#373c46",
    textPrimary: "#f4f5f7",
    textSecondary: "#a0a7b2",
    textMuted: "#6e7681",
    brandPrimary: "#f59e0b",
    brandHover: "#fbbf24",
    gain: "#22c55e",
    loss: "#f87171",
  },
  light: {
    bgPrimary: "#f7f8fa",
    bgSurface: "#ffffff",
    bgElevated: "#f1f3f5",
    borderSubtle: "#e5e7eb",
    borderStrong: "#d1d5db",
    textPrimary: "#111827",
    textSecondary: "#6b7280",
    textMuted: "#9ca3af",
    brandPrimary: "#f59e0b",
    brandHover: "#d97706",
    gain: "#10b981",
    loss: "#ef4444",
  },
};

const SHARED: Record<Theme, SharedColors> = {
  dark: {
    onGold: "#342912",
    onBrand: "#171717",
    goldFill: "linear-gradient(110deg, #f6cd73, #ecb749)",
    pickedText: "#e8bf61",
    pickedFill: "rgba(71,56,25,0.6)",
    cardBorder: "#252a32",
    idle: "#747c86",
    headText: "#828c99",
    rowLine: "#242a33",
  },
  light: {
    onGold: "#513d14",
    onBrand: "#171717",
    goldFill: "linear-gradient(110deg, #f9d886, #f0bd58)",
    pickedText: "#9a6b14",
    pickedFill: "#fff5df",
    cardBorder: "#eeeff1",
    idle: "#969da8",
    headText: "#6b7280",
    rowLine: "#f5f5f5",
  },
};

export const THEME_COLORS: Record<Theme, ThemeColors> = {
  dark: { ...COLORS.dark, ...TOKENS.dark, ...SHARED.dark },
  light: { ...COLORS.light, ...TOKENS.light, ...SHARED.light },
};

export function useColors(): ThemeColors {
  return THEME_COLORS[useTheme().theme];
}

export function useTokens(): ThemeTokens {
  return THEME_COLORS[useTheme().theme];
}
