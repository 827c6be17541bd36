import { useState } from "react";
import { actionErrorKey, type FailedAction } from "../../bots/actionErrorKey";
import type { BotInstance } from "../../bots/botRecords";
import { useDataValue } from "../../data/useData";
import { useOneAtATime } from "../../platform/useOneAtATime";

const WISHES = { pauseBot: "paused", resumeBot: "running", stopBot: "stopped" } as const;

export type BotAction = keyof typeof WISHES;

/** Does one thing with a bot at a time and keeps why the last one failed. */
export function useBotActions(bot: BotInstance, onDone: () => void) {
  const provider = useDataValue((data) => data.provider);
  const { busy, run } = useOneAtATime();
  const [failed, setFailed] = useState<FailedAction | null>(null);

  async function act(action: BotAction) {
    setFailed(null);
    const result = await run(() => provider[action](bot.id));
    if (!result) return;
    if (!result.ok) setFailed({ code: result.code, wished: WISHES[action] });
    onDone();
  }

  return { busy, error: failed && actionErrorKey(failed, bot), act };
}
