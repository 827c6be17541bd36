import { createContext, type ReactNode, use, useState } from "react";
import { browserStore } from "../platform/stores/browserStore";

export type Theme = "dark" | "light";

interface ThemeState {
  theme: Theme;
  /** Shows the theme and keeps the choice on the device. */
  setTheme(theme: Theme): void;
  toggleTheme(): void;
}

const THEME_KEY = "halvoquin_theme";

const ThemeContext = createContext<ThemeState | null>(null);

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [theme, show] = useState(storedTheme);
  const setTheme = (next: Theme) => {
    show(next);
    browserStore.set(THEME_KEY, next);
  };
  const toggleTheme = () => setTheme(theme === "dark" ? "light" : "dark");
  return <ThemeContext value={{ theme, setTheme, toggleTheme }}>{children}</ThemeContext>;
}

export function useTheme(): ThemeState {
  const state = use(ThemeContext);
  if (state === null) throw new Error("useTheme must be used within a ThemeProvider");
  return state;
}

function storedTheme(): Theme {
  return browserStore.get(THEME_KEY) === "light" ? "light" : "dark";
}
