import { useState } from "react";
import { actionErrorKey } from "../../bots/actionErrorKey";
import { useDataValue } from "../../data/useData";
import type { TextKey } from "../../messages/catalogs";

export type BotAction = "pauseBot" | "resumeBot" | "stopBot";

/** Does one thing with a bot at a time and keeps why the last one failed. */
export function useBotActions(id: string, onDone: () => void) {
  const provider = useDataValue((data) => data.provider);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<TextKey | null>(null);

  async function act(action: BotAction) {
    if (busy) return;
    setBusy(true);
    setError(null);
    const result = await provider[action](id);
    setBusy(false);
    if (!result.ok) setError(actionErrorKey(result.code));
    onDone();
  }

  return { busy, error, act };
}
