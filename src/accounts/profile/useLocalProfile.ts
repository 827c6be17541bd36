import { useStored } from "../../platform/stores/useStored";
import {
  DEFAULT_AVATAR_COLOR,
  localProfile,
  PROFILE_EVENT,
  type ProfileChange,
  saveProfile,
} from "./profile";

/** The device's profile, kept current. */
export function useLocalProfile() {
  const profile = useStored(localProfile, PROFILE_EVENT);
  return {
    profile,
    displayName: profile?.displayName ?? "",
    avatarColor: profile?.avatarColor ?? DEFAULT_AVATAR_COLOR,
    save: (change: ProfileChange) => saveProfile(change),
  };
}
