import { beforeEach, expect, test } from "vitest";
import { browserStore } from "../../platform/stores/browserStore";
import {
  type AvatarColor,
  dropAccountProfile,
  keepOwnProfile,
  localProfile,
  PROFILE_KEY,
  parseProfile,
  saveProfile,
} from "./profile";
import { isProfileUnsent, reconcileProfile } from "./reconcileProfile";

const account = (displayName: string, avatarColor: AvatarColor) => ({ displayName, avatarColor });
const shownName = () => parseProfile(browserStore.get(PROFILE_KEY))?.displayName;

beforeEach(() => localStorage.clear());

test("an account without a profile may take the device's", () => {
  expect(reconcileProfile(account("", "gold"))).toBe("none");
  saveProfile({ avatarColor: "gold" });
  expect(reconcileProfile(account("", "gold"))).toBe("none");
  saveProfile({ displayName: "Own" });
  expect(reconcileProfile(account("", "gold"))).toBe("ask");
});

test("an account's profile stands in for the device's own until the account is left", () => {
  saveProfile({ displayName: "Own", avatarColor: "blue" });
  expect(reconcileProfile(account("Own", "blue"))).toBe("none");
  expect(reconcileProfile(account("Ann", "blue"))).toBe("mirrored");
  expect(reconcileProfile(account("Ann Lee", "blue"))).toBe("mirrored");
  expect(shownName()).toBe("Ann Lee");
  // What the account hasn't taken yet isn't lost.
  saveProfile({ displayName: "Lia" });
  expect(reconcileProfile(account("Ann Lee", "rose"))).toBe("mirrored");
  expect(shownName()).toBe("Lia");
  // Unless another device was quicker.
  expect(reconcileProfile(account("Liz", "rose"))).toBe("mirrored");
  expect(shownName()).toBe("Liz");
  dropAccountProfile();
  expect(shownName()).toBe("Own");
});

test("a first name that the account hasn't taken yet isn't lost", () => {
  keepOwnProfile(account("", "gold"));
  saveProfile({ displayName: "Ann" });
  reconcileProfile(account("", "blue"));
  expect(localProfile.get()).toMatchObject({ displayName: "Ann", avatarColor: "blue" });
});

test("a name that can't be shown here isn't replaced by the device's own", () => {
  saveProfile({ displayName: "Own" });
  reconcileProfile(account("Ann".repeat(9), "gold"));
  expect(localProfile.get()).toMatchObject({ displayName: "", avatarColor: "gold" });
  expect(isProfileUnsent()).toBe(false);
});
