/** Works something out once for a list of bars, however often a picture of them is drawn. */
export function perSeries<Bar, T>(make: (bars: readonly Bar[]) => T): (bars: readonly Bar[]) => T {
  const made = new WeakMap<readonly Bar[], { value: T }>();
  return (bars) => {
    const held = made.get(bars) ?? { value: make(bars) };
    made.set(bars, held);
    return held.value;
  };
}
