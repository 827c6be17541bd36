import { type ReactElement, useEffect } from "react";
import { createStore, type ReadableStore, useStore } from "../platform/stores/createStore";

const AGAIN_MS = 1000;

type Draw<Code> = (code: Code) => ReactElement;

/**
 * Screens whose code is asked for when one of them is first opened, so that the first page comes
 * without it. A browser fetches it from the site, for as long as that takes; a phone has it at hand.
 */
export function later<Code>(load: () => Promise<Code>): (draw: Draw<Code>) => ReactElement {
  const code = createStore<Code | null>(null);
  const fetchCode = () => {
    if (!code.get()) load().then(code.set, () => setTimeout(fetchCode, AGAIN_MS));
  };
  return (draw) => <Later code={code} fetchCode={fetchCode} draw={draw} />;
}

interface LaterProps<Code> {
  code: ReadableStore<Code | null>;
  fetchCode(): void;
  draw: Draw<Code>;
}

function Later<Code>({ code, fetchCode, draw }: LaterProps<Code>) {
  const loaded = useStore(code);
  useEffect(fetchCode, [fetchCode]);
  return loaded && draw(loaded);
}
