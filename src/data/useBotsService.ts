import { useEffect, useState } from "react";
import type { BotsServiceStatus } from "../bots/botRecords";
import { BOTS_CHANGED_EVENT } from "../bots/server/ServerBotList";
import type { Translate } from "../messages/catalogs";
import { onAppEvent } from "../platform/appEvents";
import { useDataValue } from "./useData";

export function useBotsService(): BotsServiceStatus {
  const provider = useDataValue((data) => data.provider);
  const [status, setStatus] = useState(provider.getBotsService);
  useEffect(() => {
    const read = () => setStatus(provider.getBotsService());
    read();
    return onAppEvent(BOTS_CHANGED_EVENT, read);
  }, [provider]);
  return status;
}

/** Whether the user's bots live on the bot server, also while it can't be reached. */
export function botsRunOnServer({ mode }: BotsServiceStatus): boolean {
  return mode === "server" || mode === "unreachable";
}

/** Why bots on the bot server may be missing from the lists. */
export function serverBotsOutOfSight(status: BotsServiceStatus): "unreachable" | "hidden" | null {
  if (status.mode === "unreachable") return "unreachable";
  return status.hiddenServerBots ? "hidden" : null;
}

/** How many bots the user has, as far as that is known. */
export function botCountText(t: Translate, count: number, status: BotsServiceStatus): string {
  if (status.mode === "checking") return t("common.loading");
  return count === 0 && serverBotsOutOfSight(status) ? "—" : `${count}`;
}
