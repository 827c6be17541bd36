import { onAppEvent } from "../../../../platform/appEvents";
import { ACCOUNT_LEFT_EVENT } from "../../../../platform/requests/ownerFetch";
import { createStore } from "../../../../platform/stores/createStore";

/**
 * Backup codes that the site has made and the user hasn't saved yet. They are told only once, so
 * they outlast the screen that asked for them.
 */
export const newBackupCodes = createStore<{ email: string; codes: string[] } | null>(null);

onAppEvent(ACCOUNT_LEFT_EVENT, () => newBackupCodes.set(null));
