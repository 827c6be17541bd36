import { useState } from "react";
import { actionErrorKey, type FailedAction } from "../../bots/actionErrorKey";
import type { BotInstance } from "../../bots/botRecords";
import { useDataValue } from "../../data/useData";

const WISHES = { pauseBot: "paused", resumeBot: "running", stopBot: "stopped" } as const;

export type BotAction = keyof typeof WISHES;

/** Does one thing with a bot at a time and keeps why the last one failed. */
export function useBotActions(bot: BotInstance, onDone: () => void) {
  const provider = useDataValue((data) => data.provider);
  const [busy, setBusy] = useState(false);
  const [failed, setFailed] = useState<FailedAction | null>(null);

  async function act(action: BotAction) {
    if (busy) return;
    setBusy(true);
    setFailed(null);
    const result = await provider[action](bot.id);
    setBusy(false);
    if (!result.ok) setFailed({ code: result.code, wished: WISHES[action] });
    onDone();
  }

  return { busy, error: failed && actionErrorKey(failed, bot), act };
}
