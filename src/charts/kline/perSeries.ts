import type { Candle } from "../../market/candle";

/** Works something out once for a list of bars, however often a picture of them is drawn. */
export function perSeries<T>(make: (bars: readonly Candle[]) => T): (bars: readonly Candle[]) => T {
  const made = new WeakMap<readonly Candle[], { value: T }>();
  return (bars) => {
    const held = made.get(bars) ?? { value: make(bars) };
    made.set(bars, held);
    return held.value;
  };
}
