import type { AuthUser } from "../authClient";
import {
  DEFAULT_AVATAR_COLOR,
  keepOwnProfile,
  type LocalProfile,
  localProfile,
  saveProfile,
} from "./profile";

/** "ask": the user may add the device's profile; "mirrored": the device shows the account's now. */
export type ReconciledProfile = "none" | "ask" | "mirrored";

type Look = Pick<LocalProfile, "displayName" | "avatarColor">;

const isBlank = ({ displayName, avatarColor }: Look) =>
  displayName === "" && avatarColor === DEFAULT_AVATAR_COLOR;

/**
 * Brings the profiles of an account and of the device that just signed in together. The account's
 * is shown on the device; an account without one may be given the device's, if the user says so.
 */
export function reconcileProfile({ displayName, avatarColor }: AuthUser): ReconciledProfile {
  const own = localProfile.get();
  if (isBlank({ displayName, avatarColor })) return own && !isBlank(own) ? "ask" : "none";
  if (own?.displayName === displayName && own.avatarColor === avatarColor) return "none";
  keepOwnProfile();
  return saveProfile({ displayName, avatarColor }).ok ? "mirrored" : "none";
}
