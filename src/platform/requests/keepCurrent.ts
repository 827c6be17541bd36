import { onReturn } from "../onReturn";
import { repeat } from "./repeat";

/** Repeats an attempt, and begins anew at each return to the foreground and whenever `again` is called. */
export function keepCurrent(attempt: Parameters<typeof repeat>[0]) {
  let end = repeat(attempt);
  let isOver = false;
  const again = () => {
    if (isOver) return;
    end();
    end = repeat(attempt);
  };
  const stopListening = onReturn(again);
  const stop = () => {
    isOver = true;
    stopListening();
    end();
  };
  return { again, stop };
}
