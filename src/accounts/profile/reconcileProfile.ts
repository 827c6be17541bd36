import { shownName } from "./displayName";
import {
  accountLook,
  DEFAULT_AVATAR_COLOR,
  isAccountProfile,
  keepOwnProfile,
  localProfile,
  type ProfileLook,
  saveProfile,
} from "./profile";

/** "ask": the user may add the device's profile; "mirrored": the device shows the account's now. */
export type ReconciledProfile = "none" | "ask" | "mirrored";

const isBlank = ({ displayName, avatarColor }: ProfileLook) =>
  displayName === "" && avatarColor === DEFAULT_AVATAR_COLOR;

/**
 * Brings the profiles of an account and of the device that is signed in to it together. The account's
 * is shown on the device, but for what was changed here and hasn't reached the account yet, unless
 * another device has changed it since; an account without one may be given the device's, if the user
 * says so.
 */
export function reconcileProfile(stored: ProfileLook): ReconciledProfile {
  const account = { ...stored, displayName: shownName(stored.displayName) };
  const own = localProfile.get();
  if (isBlank(stored) && !isAccountProfile()) return own && !isBlank(own) ? "ask" : "none";
  const before = accountLook.get();
  keepOwnProfile(account);
  const unsent = own && before && changedSince(before, own);
  const changedElsewhere = before && changedSince(before, account);
  const next = { ...account, ...unsent, ...changedElsewhere };
  accountLook.set(account);
  if (own?.displayName === next.displayName && own.avatarColor === next.avatarColor) return "none";
  return saveProfile(next).ok ? "mirrored" : "none";
}

/** Whether something saved here hasn't reached the account: the app may have been closed meanwhile. */
export function isProfileUnsent(): boolean {
  const profile = localProfile.get();
  const before = accountLook.get();
  return profile && before ? Object.keys(changedSince(before, profile)).length > 0 : false;
}

/** What of a profile differs from an earlier one. */
export function changedSince(
  before: ProfileLook,
  { displayName, avatarColor }: ProfileLook,
): Partial<ProfileLook> {
  return {
    ...(displayName !== before.displayName && { displayName }),
    ...(avatarColor !== before.avatarColor && { avatarColor }),
  };
}
