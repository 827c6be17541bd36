import { useRef, useState } from "react";

/**
 * Lets one request out at a time. Two quick taps can reach the app before it has drawn anything, so a
 * button that is disabled by then doesn't keep out the second.
 */
export function useOneAtATime() {
  const isOut = useRef(false);
  const [busy, setBusy] = useState(false);

  /** Gives null, and asks for nothing, while another request is out. */
  async function run<Result>(request: () => Promise<Result>): Promise<Result | null> {
    if (isOut.current) return null;
    isOut.current = true;
    setBusy(true);
    const result = await request();
    isOut.current = false;
    setBusy(false);
    return result;
  }

  return { busy, run };
}
