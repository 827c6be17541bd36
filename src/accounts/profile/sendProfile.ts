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
  const before = accountLook.get();
  if (session.status !== "signedIn" || !profile || !before) return false;
  const user = await saveAccountProfile(session.user.id, changedSince(before, profile));
  const isTaken = user !== null && updateUser(user);
  // The device's data may have been deleted meanwhile.
  if (isTaken && accountLook.get() === before) accountLook.set(profile);
  if (localProfile.get() !== profile) return sendChanges();
  if (isTaken) reconcileProfile(user);
  return isTaken;
}
