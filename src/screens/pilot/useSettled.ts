import { useEffect, useState } from "react";

const SETTLE_MS = 500;

/**
 * Whether a value has stood for a moment. A press that comes sooner was meant for what the page
 * showed before.
 */
export function useSettled(value: unknown): boolean {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [value]);
  return settled === value;
}
