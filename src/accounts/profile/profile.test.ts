import { beforeEach, expect, test, vi } from "vitest";
import { onAppEvent } from "../../platform/appEvents";
import { browserStore } from "../../platform/stores/browserStore";
import {
  dropAccountProfile,
  keepOwnProfile,
  PROFILE_EVENT,
  PROFILE_KEY,
  parseProfile,
  saveProfile,
} from "./profile";

const ACCOUNT = { displayName: "Account", avatarColor: "gold" } as const;

const stored = () => localStorage.getItem(PROFILE_KEY);

beforeEach(() => localStorage.clear());

test("a first save makes the profile, later ones change what they name", () => {
  const changed = vi.fn();
  const stop = onAppEvent(PROFILE_EVENT, changed);
  saveProfile({ displayName: " Ann " }, 5);
  const first = parseProfile(stored());
  expect(first).toMatchObject({ displayName: "Ann", avatarColor: "gold", createdAtUtc: 5 });
  saveProfile({ avatarColor: "blue" }, 6);
  saveProfile({ avatarColor: "pink" }, 7);
  expect(parseProfile(stored())).toEqual({ ...first, avatarColor: "blue", updatedAtUtc: 7 });
  expect(changed).toHaveBeenCalledTimes(3);
  stop();
});

test("a refused name or write leaves the profile as it was", () => {
  saveProfile({ displayName: "Ann" });
  const before = stored();
  const name = "x".repeat(25);
  expect(saveProfile({ displayName: name })).toEqual({ ok: false, reason: "tooLong" });
  const full = vi.spyOn(browserStore, "set").mockReturnValue(false);
  expect(saveProfile({ displayName: "Bea" })).toEqual({ ok: false, reason: "storage" });
  full.mockRestore();
  expect(stored()).toBe(before);
});

test("a damaged profile reads with defaults, or as none", () => {
  const profile = { v: 1, id: `lcl_${"a".repeat(20)}`, displayName: "a\u0007", createdAtUtc: 3 };
  expect(parseProfile(JSON.stringify(profile))).toEqual({
    ...profile,
    displayName: "",
    avatarColor: "gold",
    updatedAtUtc: 3,
  });
  for (const odd of [{ v: 2 }, { id: `lcl_${"A".repeat(20)}` }]) {
    expect(parseProfile(JSON.stringify({ ...profile, ...odd }))).toBeNull();
  }
  expect(parseProfile('{"v":1')).toBeNull();
});

test("the own profile comes back when the account is left", () => {
  saveProfile({ displayName: "Own" });
  const own = stored();
  keepOwnProfile(ACCOUNT);
  saveProfile({ displayName: "Account" });
  keepOwnProfile(ACCOUNT);
  dropAccountProfile();
  expect(stored()).toBe(own);
  dropAccountProfile();
  expect(stored()).toBe(own);

  localStorage.clear();
  keepOwnProfile(ACCOUNT);
  saveProfile({ displayName: "Account" });
  dropAccountProfile();
  expect(localStorage.length).toBe(0);
});
