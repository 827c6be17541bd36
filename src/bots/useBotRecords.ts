import { useEffect, useState } from "react";
import { useDataValue } from "../data/useData";
import { onAppEvent } from "../platform/appEvents";
import { keepEqual } from "../platform/keepEqual";
import type { BotInstance } from "./botRecords";
import type { BotsReader } from "./botsService";
import { BOTS_CHANGED_EVENT } from "./server/ServerBots";

/**
 * Bots with their results as last recorded, for pages that run none of them. They are read again
 * when the bot server has news and when the app returns to the foreground.
 */
export function useBotRecords(read: (provider: BotsReader) => BotInstance[]): BotInstance[] {
  const provider = useDataValue((data) => data.provider);
  const [bots, setBots] = useState(() => read(provider));
  useEffect(() => {
    const readAgain = () => setBots((held) => keepEqual(held, read(provider)));
    readAgain();
    const stopServer = onAppEvent(BOTS_CHANGED_EVENT, readAgain);
    const stopFocus = onAppEvent("focus", readAgain);
    return () => {
      stopServer();
      stopFocus();
    };
  }, [provider, read]);
  return bots;
}
