import { DEVICE_BOTS_KEY, SIM_CHECKPOINT_PREFIX } from "../bots/device/deviceBots";
import { SIM_JOURNAL_KEY } from "../bots/journal/journal";
import { parseSimWallet, SIM_WALLET_KEY } from "../bots/wallet/simWallet";
import { asList, asNumber, asRecord, asText } from "../platform/fields";
import { recordReader } from "../platform/recordReader";
import { parseJson } from "../platform/requests/requestJson";
import { browserStore } from "../platform/stores/browserStore";
import { PROFILE_KEY, parseProfile } from "./profile/profile";

const LOCAL_PREFIX = "halvoquin_";
const EXPORT_FORMAT = "halvoquin-browser-data";
const EXPORT_VERSION = 1;
/** Longest file text that is looked at. */
const MAX_IMPORT_FILE_BYTES = 67_108_864;
/** Largest sum of all keys and texts of a file. */
const MAX_IMPORT_BYTES = 5_242_880;

const MAX_ENTRIES = 2000;
const MAX_KEY_LENGTH = 200;

/** Stored texts by key. */
type LocalEntries = Record<string, string>;

/** Everything that the app keeps on the device, as one file. */
interface LocalDataFile {
  format: typeof EXPORT_FORMAT;
  version: typeof EXPORT_VERSION;
  /** ISO text; empty when a file's date can't be read. */
  exportedAtUtc: string;
  profileId: string | null;
  entries: LocalEntries;
  /** What the bot server keeps for this device; never read back. */
  server?: unknown;
}

export interface LocalDataSummary {
  entries: number;
  bytes: number;
  bots: number;
  simEvents: number;
  profileName: string | null;
  hasProfile: boolean;
}

type DataFileProblem = "tooLarge" | "notData" | "newerVersion" | "badEntries";

type DataFileReading =
  | { ok: true; file: LocalDataFile; summary: LocalDataSummary }
  | { ok: false; reason: DataFileProblem };

/** Whether a stored text belongs to the device's data. */
function isHalvoquinKey(key: string): boolean {
  return key.startsWith(LOCAL_PREFIX) && key.length <= MAX_KEY_LENGTH;
}

export function readLocalEntries(): LocalEntries {
  const entries: LocalEntries = {};
  for (const key of localKeys().sort()) {
    const text = browserStore.get(key);
    if (text !== null) entries[key] = text;
  }
  return entries;
}

export function collectLocalData(nowMs = Date.now()): LocalDataFile {
  return dataFile(new Date(nowMs).toISOString(), readLocalEntries());
}

export function exportFileName(nowMs = Date.now()): string {
  return `halvoquin-browser-data-${new Date(nowMs).toISOString().slice(0, 10)}.json`;
}

export function summarizeEntries(entries: LocalEntries): LocalDataSummary {
  const profile = parseProfile(entries[PROFILE_KEY] ?? null);
  const lengthOf = (key: string) => asList(parseJson(entries[key]))?.length ?? 0;
  return {
    entries: Object.keys(entries).length,
    bytes: Object.entries(entries).reduce((sum, [key, text]) => sum + bytesOf(key, text), 0),
    bots: lengthOf(DEVICE_BOTS_KEY),
    simEvents: lengthOf(SIM_JOURNAL_KEY),
    profileName: profile?.displayName ?? null,
    hasProfile: profile !== null,
  };
}

/**
 * Reads a data file, and refuses it whole when any of its entries is damaged. No page offers to read
 * one back yet; `replaceLocalData` waits for it, too.
 */
export function parseLocalDataFile(text: string): DataFileReading {
  if (text.length > MAX_IMPORT_FILE_BYTES) return refuse("tooLarge");
  const file = asRecord(parseJson(text));
  const version = asNumber(file?.version) ?? 0;
  if (file?.format !== EXPORT_FORMAT || !Number.isInteger(version) || version < 1) {
    return refuse("notData");
  }
  if (version > EXPORT_VERSION) return refuse("newerVersion");
  const found = asRecord(file.entries);
  if (!found || Object.keys(found).length > MAX_ENTRIES) return refuse("badEntries");

  const entries: LocalEntries = {};
  let bytes = 0;
  for (const [key, value] of Object.entries(found)) {
    if (!isHalvoquinKey(key) || typeof value !== "string") return refuse("badEntries");
    bytes += bytesOf(key, value);
    if (bytes > MAX_IMPORT_BYTES) return refuse("tooLarge");
    if (!validEntry(key, value)) return refuse("badEntries");
    entries[key] = value;
  }
  const exportedAt = asText(file.exportedAtUtc) ?? "";
  const isDate = !Number.isNaN(Date.parse(exportedAt));
  return {
    ok: true,
    file: dataFile(isDate ? exportedAt : "", entries),
    summary: summarizeEntries(entries),
  };
}

/** Puts a file in place of the device's data, or the old data back when a write is refused. */
export function replaceLocalData(
  file: LocalDataFile,
): { ok: true; written: number } | { ok: false; restored: boolean } {
  const backup = Object.entries(readLocalEntries());
  const wanted = Object.entries(file.entries).filter(([key]) => isHalvoquinKey(key));
  clearLocalData();
  if (wanted.every(([key, text]) => browserStore.set(key, text))) {
    return { ok: true, written: wanted.length };
  }
  clearLocalData();
  const refused = backup.filter(([key, text]) => !browserStore.set(key, text));
  return { ok: false, restored: refused.length === 0 };
}

/** Gives the number of entries that are gone. */
export function clearLocalData(): number {
  const keys = localKeys();
  for (const key of keys) browserStore.remove(key);
  return keys.length;
}

function localKeys(): string[] {
  return browserStore.keys().filter(isHalvoquinKey);
}

function dataFile(exportedAtUtc: string, entries: LocalEntries): LocalDataFile {
  return {
    format: EXPORT_FORMAT,
    version: EXPORT_VERSION,
    exportedAtUtc,
    profileId: parseProfile(entries[PROFILE_KEY] ?? null)?.id ?? null,
    entries,
  };
}

function refuse(reason: DataFileProblem) {
  return { ok: false, reason } as const;
}

function validEntry(key: string, text: string): boolean {
  if (key === PROFILE_KEY) return parseProfile(text) !== null;
  if (key === SIM_WALLET_KEY) return parseSimWallet(text) !== null;
  if (key === SIM_JOURNAL_KEY) return isListOf(text, asRecord);
  if (key === DEVICE_BOTS_KEY) return isListOf(text, readBot);
  if (key.startsWith(SIM_CHECKPOINT_PREFIX)) return asRecord(parseJson(text)) !== null;
  return true;
}

function isListOf(text: string, read: (entry: unknown) => object | null): boolean {
  return asList(parseJson(text))?.every((entry) => read(entry) !== null) ?? false;
}

const readBot = recordReader({
  id: asText,
  name: asText,
  strategyId: asText,
  symbol: asText,
  status: asText,
});

function bytesOf(key: string, text: string): number {
  const encoder = new TextEncoder();
  return encoder.encode(key).length + encoder.encode(text).length;
}
