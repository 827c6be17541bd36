import { type Theme, useTheme } from "./ThemeProvider";

/** Chooses between a dark and a light value. */
export type ThemePick = <T>(dark: T, light: T) => T;

export const PICK: Record<Theme, ThemePick> = {
  dark: (dark) => dark,
  light: (_dark, light) => light,
};

export function usePick(): ThemePick {
  return PICK[useTheme().theme];
}
