import { useTheme } from "./ThemeProvider";
import type { ThemedSheets } from "./themed";

export function useSheet<S>(sheets: ThemedSheets<S>): S {
  return sheets[useTheme().theme];
}
