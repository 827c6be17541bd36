import { useEffect, useEffectEvent, useRef } from "react";

/** Reacts to each change of a value, but not to its first one. */
export function useChanged(value: unknown, react: () => void): void {
  const held = useRef(value);
  const changed = useEffectEvent(react);
  useEffect(() => {
    if (held.current !== value) changed();
    held.current = value;
  }, [value]);
}
