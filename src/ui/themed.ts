import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from "react-native";
import { THEME_COLORS, type ThemeColors } from "./colors";
import type { Theme } from "./ThemeProvider";
import { PICK, type ThemePick } from "./usePick";

type Style = ViewStyle | TextStyle | ImageStyle;

type Styles = Record<string, Style>;

/** Fails the type check where a record names a property that no style has. */
type OnlyKnown<S> = {
  [Name in keyof S]: Record<Exclude<keyof S[Name], keyof TextStyle | keyof ImageStyle>, never>;
};

/** One style sheet for each theme, with the same style names. */
export type ThemedSheets<S> = Record<Theme, S>;

/** Makes both sheets by asking for the styles once with each theme's colours. */
export function themed<S extends Styles>(
  define: (colors: ThemeColors, pick: ThemePick) => S & OnlyKnown<S>,
): ThemedSheets<S> {
  return {
    dark: register(define(THEME_COLORS.dark, PICK.dark)),
    light: register(define(THEME_COLORS.light, PICK.light)),
  };
}

function register<S extends Styles>(styles: S): S {
  const entries = Object.entries<TextStyle>(styles).map(([name, style]) => [name, withText(style)]);
  return StyleSheet.create(Object.fromEntries(entries)) as S;
}

/** Text is drawn without Android's extra space around the font, and "600" as "700". */
function withText(style: TextStyle): TextStyle {
  if (style.fontSize === undefined && style.fontWeight === undefined) return style;
  const drawn: TextStyle = { ...style, includeFontPadding: false };
  if (style.fontWeight === "600") drawn.fontWeight = "700";
  return drawn;
}
