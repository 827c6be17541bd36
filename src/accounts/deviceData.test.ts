import { beforeEach, expect, test, vi } from "vitest";
import { browserStore } from "../platform/stores/browserStore";
import {
  clearLocalData,
  collectLocalData,
  exportFileName,
  parseLocalDataFile,
  replaceLocalData,
} from "./deviceData";

const PROFILE = JSON.stringify({ v: 1, id: `lcl_${"a".repeat(20)}`, displayName: "Ann" });
const BOT = { id: "bot_1", name: "Gold", strategyId: "grid", symbol: "XAUUSD", status: "running" };

beforeEach(() => localStorage.clear());

test("what is exported can be read again", () => {
  localStorage.setItem("hq_signed_in", "1");
  localStorage.setItem("halvoquin_theme", "light");
  localStorage.setItem("halvoquin_profile_v1", PROFILE);
  localStorage.setItem("halvoquin_mock_bots_v2", JSON.stringify([BOT]));
  const now = Date.UTC(2026, 0, 2, 3, 4, 5);
  const file = collectLocalData(now);
  expect(Object.keys(file.entries)).toEqual([
    "halvoquin_mock_bots_v2",
    "halvoquin_profile_v1",
    "halvoquin_theme",
  ]);
  expect(exportFileName(now)).toBe("halvoquin-browser-data-2026-01-02.json");
  expect(parseLocalDataFile(JSON.stringify(file))).toEqual({
    ok: true,
    file,
    summary: expect.objectContaining({ entries: 3, bots: 1, simEvents: 0, profileName: "Ann" }),
  });
});

const file = (changes: object) => ({
  format: "halvoquin-browser-data",
  version: 1,
  entries: {},
  ...changes,
});
const entry = (key: string, value: unknown) => file({ entries: { [key]: value } });
const many = Object.fromEntries(Array.from({ length: 2001 }, (_, i) => [`halvoquin_${i}`, ""]));

test.each([
  ["a list", [], "notData"],
  ["no format", { version: 1, entries: {} }, "notData"],
  ["version 1.5", file({ version: 1.5 }), "notData"],
  ["a text as version", file({ version: "1" }), "notData"],
  ["a newer version", file({ version: 2 }), "newerVersion"],
  ["a list of entries", file({ entries: [] }), "badEntries"],
  ["too many entries", file({ entries: many }), "badEntries"],
  ["another prefix", entry("hq_signed_in", "1"), "badEntries"],
  ["a key that is too long", entry(`halvoquin_${"x".repeat(191)}`, ""), "badEntries"],
  ["a number as value", entry("halvoquin_theme", 1), "badEntries"],
  ["a broken wallet", entry("halvoquin_sim_wallet_v1", "{}"), "badEntries"],
  [
    "a bot without status",
    entry("halvoquin_mock_bots_v2", JSON.stringify([{ ...BOT, status: undefined }])),
    "badEntries",
  ],
  ["a broken checkpoint", entry("halvoquin_bot_sim_v2:bot_1", "[]"), "badEntries"],
  ["too much data", entry("halvoquin_theme", "\u4e2d".repeat(1_750_000)), "tooLarge"],
])("a file with %s is refused", (_, content, reason) => {
  expect(parseLocalDataFile(JSON.stringify(content))).toEqual({ ok: false, reason });
});

test("a file takes the place of the device's data, or nothing changes", () => {
  localStorage.setItem("hq_signed_in", "1");
  localStorage.setItem("halvoquin_theme", "light");
  const next = { ...collectLocalData(), entries: { halvoquin_a: "1", halvoquin_b: "2" } };
  const { set } = browserStore;
  const full = vi.spyOn(browserStore, "set");
  full.mockImplementation((key, text) => key !== "halvoquin_b" && set(key, text));
  expect(replaceLocalData(next)).toEqual({ ok: false, restored: true });
  full.mockRestore();
  expect(browserStore.keys().sort()).toEqual(["halvoquin_theme", "hq_signed_in"]);
  expect(replaceLocalData(next)).toEqual({ ok: true, written: 2 });
  expect(clearLocalData()).toBe(2);
  expect(browserStore.keys()).toEqual(["hq_signed_in"]);
});
