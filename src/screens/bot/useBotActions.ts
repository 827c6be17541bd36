import { useRef, useState } from "react";
import { actionErrorKey, type FailedAction } from "../../bots/actionErrorKey";
import type { BotInstance } from "../../bots/botRecords";
import { useDataValue } from "../../data/useData";
import { isRecent } from "../../platform/isRecent";
import { useOneAtATime } from "../../platform/requests/useOneAtATime";
import { useChanged } from "../../platform/useChanged";

const WISHES = { pauseBot: "paused", resumeBot: "running", stopBot: "stopped" } as const;

export type BotAction = keyof typeof WISHES;

/**
 * Within this time a tap is the second of a double tap, meant for the button as it was. `TapGuard` lets
 * it through, since it hits the same button.
 */
const DOUBLE_TAP_MS = 400;

/** Does one thing with a bot at a time and keeps why the last one failed. */
export function useBotActions(bot: BotInstance, onDone: () => void) {
  const provider = useDataValue((data) => data.provider);
  const { busy, run } = useOneAtATime();
  const [failed, setFailed] = useState<FailedAction | null>(null);

  const doneMs = useRef(0);
  // Another device can turn the button into its opposite just as a finger comes down.
  useChanged(bot.status, () => {
    doneMs.current = Date.now();
  });

  async function runAction(action: BotAction) {
    // A stop has been confirmed in between.
    if (action !== "stopBot" && isRecent(doneMs.current, DOUBLE_TAP_MS)) return;
    setFailed(null);
    const result = await run(() => provider[action](bot.id));
    if (!result) return;
    doneMs.current = Date.now();
    if (!result.ok) setFailed({ code: result.code, wished: WISHES[action] });
    onDone();
  }

  return { busy, error: failed && actionErrorKey(failed, bot), runAction };
}
