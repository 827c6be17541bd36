import { useStoredString } from "../../platform/useStoredString";
import {
  DEFAULT_AVATAR_COLOR,
  PROFILE_EVENT,
  PROFILE_KEY,
  type ProfileChange,
  parseProfile,
  saveProfile,
} from "./profile";

/** The device's profile, kept current. */
export function useLocalProfile() {
  const profile = parseProfile(useStoredString(PROFILE_KEY, PROFILE_EVENT));
  return {
    profile,
    displayName: profile?.displayName ?? "",
    avatarColor: profile?.avatarColor ?? DEFAULT_AVATAR_COLOR,
    save: (change: ProfileChange) => saveProfile(change),
  };
}
