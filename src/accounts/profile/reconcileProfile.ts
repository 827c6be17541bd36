import type { AuthUser } from "../authClient";
import {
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
 * is shown on the device; an account without one may be given the device's, if the user says so.
 */
export function reconcileProfile({ displayName, avatarColor }: AuthUser): ReconciledProfile {
  const own = localProfile.get();
  if (isBlank({ displayName, avatarColor }) && !isAccountProfile()) {
    return own && !isBlank(own) ? "ask" : "none";
  }
  keepOwnProfile();
  if (own?.displayName === displayName && own.avatarColor === avatarColor) return "none";
  return saveProfile({ displayName, avatarColor }).ok ? "mirrored" : "none";
}
