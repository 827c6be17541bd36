import { useEffect } from "react";
import { createStore, useStore } from "../platform/stores/createStore";

const pickedSymbol = createStore<string | null>(null);

/** The symbol that the current screen shows, if it told. */
export function usePickedTickerSymbol(): string | null {
  return useStore(pickedSymbol);
}

/** Tells the top bar which symbol a screen shows, for as long as the screen is open. */
export function usePublishPickedSymbol(symbol: string): void {
  useEffect(() => pickedSymbol.set(symbol), [symbol]);
  useEffect(() => () => pickedSymbol.set(null), []);
}
