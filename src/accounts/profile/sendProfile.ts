import { saveAccountProfile } from "../authClient";
import { readAuthSession, updateUser } from "../authSession";
import { accountLook, localProfile } from "./profile";
import { changedSince, reconcileProfile } from "./reconcileProfile";

let sending: Promise<boolean> | null = null;

/**
 * Gives the signed-in account what was changed here of its profile, one change after the other, so that
 * the newest stays. Tells whether the account has it all.
 */
export function sendProfile(): Promise<boolean> {
  sending ??= sendChanges().finally(() => {
    sending = null;
  });
  return sending;
}

async function sendChanges(): Promise<boolean> {
  const session = readAuthSession();
  const profile = localProfile.get();
  if (session.status !== "signedIn" || !profile) return false;
  const change = changedSince(accountLook.get(), profile);
  const user = await saveAccountProfile(session.user.id, change);
  if (!user || !updateUser(user)) return false;
  const isNewest = localProfile.get() === profile;
  accountLook.set(profile);
  reconcileProfile(user);
  return isNewest || sendChanges();
}
