import { createStore, useStore } from "../../platform/stores/createStore";
import type { TextWidths } from "./textRuler";

/** All charts write in one size, so a text is measured once for the whole app run. */
const textWidths = createStore<TextWidths>(new Map());

export const useTextWidths = () => useStore(textWidths);

let waiting = new Map<string, number>();

/** Texts are laid out many at a time, so they count once a frame. */
export function reportTextWidth(probe: string, width: number): void {
  if (waiting.size === 0) requestAnimationFrame(takeWaiting);
  waiting.set(probe, width);
}

function takeWaiting(): void {
  const measured = waiting;
  waiting = new Map();
  textWidths.set(new Map([...textWidths.get(), ...measured]));
}
