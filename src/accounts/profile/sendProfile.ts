import { onAppEvent } from "../../platform/appEvents";
import { ACCOUNT_LEFT_EVENT } from "../../platform/ownerFetch";
import { saveAccountProfile } from "../authClient";
import { readAuthSession, updateUser } from "../authSession";
import type { ProfileLook } from "./profile";
import { reconcileProfile } from "./reconcileProfile";

/** What was changed here and the account hasn't taken yet. */
let unsent: Partial<ProfileLook> | null = null;
let sending: Promise<boolean> | null = null;

onAppEvent(ACCOUNT_LEFT_EVENT, () => {
  unsent = null;
});

/**
 * Gives the signed-in account what was changed of its profile, one change after the other, and tells
 * whether it has them all. `before` is null when the device showed a profile of its own until then.
 */
export function sendProfile(
  { displayName, avatarColor }: ProfileLook,
  before: ProfileLook | null,
): Promise<boolean> {
  unsent = {
    ...unsent,
    ...(displayName !== before?.displayName && { displayName }),
    ...(avatarColor !== before?.avatarColor && { avatarColor }),
  };
  sending ??= sendAll().finally(() => {
    sending = null;
  });
  return sending;
}

async function sendAll(): Promise<boolean> {
  while (unsent) {
    const change = unsent;
    const session = readAuthSession();
    if (session.status !== "signedIn") return false;
    const user = await saveAccountProfile(session.user.id, change);
    if (!user || !updateUser(user)) return false;
    if (unsent !== change) continue;
    unsent = null;
    // What another device has changed is shown here too.
    reconcileProfile(user);
  }
  return true;
}
