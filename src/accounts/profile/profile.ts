import { raiseAppEvent } from "../../platform/appEvents";
import { asNumber, asOneOf, asText } from "../../platform/fields";
import { randomBytes } from "../../platform/randomBytes";
import { oneOf, orElse, recordReader } from "../../platform/recordReader";
import { parseJson } from "../../platform/requests/requestJson";
import { browserStore } from "../../platform/stores/browserStore";
import { storedJson } from "../../platform/stores/storedJson";
import { normalizeDisplayName, shownName } from "./displayName";

export const PROFILE_KEY = "halvoquin_profile_v1";
export const PROFILE_EVENT = "halvoquin:profile";

/** The device's own profile while the account's stands in its place; empty when it had none. */
const OWN_PROFILE_KEY = "halvoquin_profile_own";
const ACCOUNT_LOOK_KEY = "halvoquin_profile_account";

export const AVATAR_COLORS = ["gold", "green", "blue", "violet", "rose", "slate"] as const;
export type AvatarColor = (typeof AVATAR_COLORS)[number];
export const DEFAULT_AVATAR_COLOR = "gold";

/** What a profile looks like to others. */
export interface ProfileLook {
  /** Empty for no name. */
  displayName: string;
  avatarColor: AvatarColor;
}

interface LocalProfile extends ProfileLook {
  v: 1;
  id: string;
  /** Both in UTC milliseconds. */
  createdAtUtc: number;
  updatedAtUtc: number;
}

export interface ProfileChange {
  displayName?: string;
  avatarColor?: string;
}

type ProfileSaved =
  { ok: true; profile: LocalProfile } | { ok: false; reason: "storage" | "invalid" | "tooLong" };

const readFields = recordReader(
  { v: oneOf([1]), id: (value) => asText(value)?.match(/^lcl_[0-9a-f]{20}$/)?.[0] ?? null },
  {
    displayName: (value: unknown) => shownName(asText(value)),
    avatarColor: orElse(oneOf(AVATAR_COLORS), DEFAULT_AVATAR_COLOR),
    createdAtUtc: orElse(asNumber, 0),
    updatedAtUtc: asNumber,
  },
);

function readProfile(value: unknown): LocalProfile | null {
  const stored = readFields(value);
  return stored && { ...stored, updatedAtUtc: stored.updatedAtUtc ?? stored.createdAtUtc };
}

export function parseProfile(text: string | null): LocalProfile | null {
  return readProfile(parseJson(text));
}

/** The profile that the device shows. */
export const localProfile = storedJson(PROFILE_KEY, readProfile);

/** What the signed-in account had when it was last heard of; the device's may have changed since. */
export const accountLook = storedJson<ProfileLook | null>(
  ACCOUNT_LOOK_KEY,
  recordReader({ displayName: asText, avatarColor: oneOf(AVATAR_COLORS) }),
  // Users and profiles are handed over whole; only their look is stored.
  { toStore: (look) => look && { displayName: look.displayName, avatarColor: look.avatarColor } },
);

function newBrowserProfileId(): string {
  const digits = Array.from(randomBytes(10), (byte) => byte.toString(16).padStart(2, "0"));
  return `lcl_${digits.join("")}`;
}

export function saveProfile(
  change: ProfileChange,
  nowMs = Date.now(),
  makeId = newBrowserProfileId,
): ProfileSaved {
  const current = localProfile.get();
  const name = normalizeDisplayName(change.displayName ?? current?.displayName);
  if (!name.ok) return name;
  const profile: LocalProfile = {
    v: 1,
    id: current?.id ?? makeId(),
    displayName: name.value,
    avatarColor:
      asOneOf(change.avatarColor, AVATAR_COLORS) ?? current?.avatarColor ?? DEFAULT_AVATAR_COLOR,
    createdAtUtc: current?.createdAtUtc ?? nowMs,
    updatedAtUtc: nowMs,
  };
  if (!localProfile.set(profile)) return { ok: false, reason: "storage" };
  raiseAppEvent(PROFILE_EVENT);
  return { ok: true, profile };
}

/** Whether the device shows a signed-in account's profile. */
export const isAccountProfile = () => browserStore.get(OWN_PROFILE_KEY) !== null;

/** Keeps the device's own profile aside before the account's is written over it. */
export function keepOwnProfile(account: ProfileLook): void {
  if (isAccountProfile()) return;
  browserStore.set(OWN_PROFILE_KEY, browserStore.get(PROFILE_KEY) ?? "");
  accountLook.set(account);
}

/** Puts the device's own profile back in place of the account's. */
export function dropAccountProfile(): void {
  browserStore.remove(ACCOUNT_LOOK_KEY);
  const own = browserStore.get(OWN_PROFILE_KEY);
  if (own === null) return;
  if (parseProfile(own)) browserStore.set(PROFILE_KEY, own);
  else browserStore.remove(PROFILE_KEY);
  browserStore.remove(OWN_PROFILE_KEY);
  raiseAppEvent(PROFILE_EVENT);
}
