import { useEffect, useEffectEvent, useRef } from "react";

/** Does something once a value is another one than it was; nothing when it is first drawn. */
export function useChanged(value: unknown, react: () => void): void {
  const held = useRef(value);
  const changed = useEffectEvent(react);
  useEffect(() => {
    if (held.current !== value) changed();
    held.current = value;
  }, [value]);
}
