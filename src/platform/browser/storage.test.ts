import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { onRestart } from "../restart";
import { PhoneStorage } from "./storage";
import { memoryDevice } from "./testServices";

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test("keeps texts in the order of their first writing", () => {
  const storage = new PhoneStorage(null);
  storage.setItem("a", "1");
  storage.setItem("b", 5 as unknown as string);
  storage.setItem("a", "2");
  expect([storage.key(0), storage.key(1), storage.key(2)]).toEqual(["a", "b", null]);
  storage.removeItem("a");
  storage.setItem("a", "3");
  expect(storage.key(0)).toBe("b");
  expect(storage.getItem("b")).toBe("5");
  expect(storage.getItem("c")).toBeNull();
});

test("the next start finds what this one wrote, and nobody else's keys", async () => {
  const device = memoryDevice({ other: "theirs", "ls:old": "kept" });
  const first = new PhoneStorage(device);
  await first.hydrate();
  expect([first.length, first.getItem("old")]).toEqual([1, "kept"]);
  first.setItem("new", "stored");
  first.removeItem("old");
  await vi.runAllTimersAsync();

  const second = new PhoneStorage(device);
  await second.hydrate();
  expect([second.length, second.getItem("new")]).toEqual([1, "stored"]);
  second.setItem("another", "text");
  await vi.runAllTimersAsync();
  const remove = vi.spyOn(device, "remove");
  second.clear();
  await vi.runAllTimersAsync();
  expect(await device.keys()).toEqual(["other"]);
  expect(remove).toHaveBeenCalledOnce();
});

test("an app that is drawn anew keeps what the device doesn't have yet", async () => {
  const storage = new PhoneStorage(memoryDevice({ "ls:result": "old" }));
  await storage.hydrate();
  storage.setItemLater("result", "new");
  await storage.hydrate();
  expect(storage.getItem("result")).toBe("new");
});

test("a slow removal never takes away what was written after it", async () => {
  const device = memoryDevice();
  const { remove } = device;
  vi.spyOn(device, "remove").mockImplementation(async (keys) => {
    await new Promise((resolve) => setTimeout(resolve, 50));
    await remove(keys);
  });
  const storage = new PhoneStorage(device);
  storage.setItem("bots", "old");
  storage.clear();
  storage.setItem("bots", "new");
  await vi.runAllTimersAsync();
  expect(await device.read(["ls:bots"])).toEqual([["ls:bots", "new"]]);
});

test("a record that moves to another key is never gone from the device", async () => {
  const device = memoryDevice({ "ls:old": "mine" });
  const write = vi.spyOn(device, "write");
  const remove = vi.spyOn(device, "remove");
  const storage = new PhoneStorage(device);
  storage.setItem("new", "mine");
  storage.removeItem("old");
  await vi.runAllTimersAsync();
  expect(remove).toHaveBeenCalledAfter(write);
});

test("what changes all the time is written once, when half a minute is over or the app leaves", async () => {
  const device = memoryDevice();
  const write = vi.spyOn(device, "write");
  const storage = new PhoneStorage(device);
  const setFor = async (seconds: number) => {
    for (let second = 0; second < seconds; second++) {
      storage.setItemLater("bots", `at ${second}`);
      await vi.advanceTimersByTimeAsync(1000);
    }
  };
  await setFor(29);
  expect(storage.getItem("bots")).toBe("at 28");
  expect(write).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(write.mock.calls).toEqual([["ls:bots", "at 28"]]);

  await setFor(1);
  storage.flush();
  await vi.advanceTimersByTimeAsync(0);
  expect(write).toHaveBeenLastCalledWith("ls:bots", "at 0");
  await setFor(1);
  storage.setItem("bots", "the user's");
  await vi.advanceTimersByTimeAsync(60_000);
  expect(write).toHaveBeenCalledTimes(3);
  await setFor(1);
  storage.removeItem("bots");
  await vi.advanceTimersByTimeAsync(60_000);
  expect(write).toHaveBeenCalledTimes(3);
});

test("a device that can't be read for the moment is read again", async () => {
  const device = memoryDevice({ "ls:bots": "[1]" });
  vi.spyOn(device, "read").mockRejectedValueOnce(new Error("busy"));
  const storage = new PhoneStorage(device);
  const done = storage.hydrate();
  await vi.runAllTimersAsync();
  await done;
  expect(storage.getItem("bots")).toBe("[1]");
});

test("a device that couldn't be read is read before anything is written", async () => {
  const device = memoryDevice({ "ls:bots": "[1]" });
  const keys = vi.spyOn(device, "keys").mockRejectedValue(new Error("broken"));
  const restarted = vi.fn();
  onRestart(restarted);
  const storage = new PhoneStorage(device);
  const started = vi.fn();
  void storage.hydrate().then(started);
  await vi.advanceTimersByTimeAsync(2000);
  expect(started).toHaveBeenCalledOnce();
  expect(console.warn).toHaveBeenCalledWith("storage read failed", expect.any(Error));
  storage.setItem("bots", "[]");
  storage.setItem("theme", "light");
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await device.read(["ls:bots"])).toEqual([["ls:bots", "[1]"]]);
  expect(restarted).not.toHaveBeenCalled();

  keys.mockRestore();
  await vi.runAllTimersAsync();
  expect(storage.getItem("bots")).toBe("[1]");
  expect(await device.read(["ls:bots", "ls:theme"])).toEqual([
    ["ls:bots", "[1]"],
    ["ls:theme", "light"],
  ]);
  expect(restarted).toHaveBeenCalledOnce();
});

test("a refused write is reported, and tried again with the next change", async () => {
  const device = memoryDevice();
  vi.spyOn(device, "write").mockRejectedValueOnce(new Error("full"));
  const storage = new PhoneStorage(device);
  storage.setItem("a", "1");
  await vi.runAllTimersAsync();
  expect(storage.getItem("a")).toBe("1");
  expect(console.warn).toHaveBeenCalledWith("storage write failed", expect.any(Error));
  storage.setItem("b", "2");
  await vi.runAllTimersAsync();
  expect(await device.read(["ls:a", "ls:b"])).toEqual([
    ["ls:a", "1"],
    ["ls:b", "2"],
  ]);
});
