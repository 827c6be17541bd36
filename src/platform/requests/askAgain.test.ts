import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setForeground } from "../browser/testServices";
import { askAgain } from "./askAgain";

const HOUR = 3_600_000;
const ask = vi.fn(async (): Promise<string | null> => null);
const read = () => {};

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  ask.mockReset();
});

test("without an answer it is asked again: after a while, on return, by a new reader", async () => {
  const answer = askAgain(ask);
  expect(ask).not.toHaveBeenCalled();
  const stop = answer.subscribe(read);
  const stopToo = answer.subscribe(read);
  expect([answer.get(), ask.mock.calls.length]).toEqual([undefined, 1]);
  await vi.advanceTimersByTimeAsync(0);
  expect(answer.get()).toBeNull();
  await vi.advanceTimersByTimeAsync(15_000);
  expect(ask).toHaveBeenCalledTimes(2);
  setForeground(false);
  setForeground(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(ask).toHaveBeenCalledTimes(3);
  stop();
  stopToo();
  await vi.advanceTimersByTimeAsync(HOUR);
  expect(ask).toHaveBeenCalledTimes(3);

  ask.mockResolvedValue("yes");
  answer.subscribe(read);
  await vi.advanceTimersByTimeAsync(HOUR);
  expect([answer.get(), ask.mock.calls.length]).toEqual(["yes", 4]);
});

test("a reader who comes after others awaits what they asked for, but not their failure", async () => {
  const answer = askAgain(ask);
  answer.subscribe(read)();
  expect(ask).toHaveBeenCalledTimes(1);
  const stop = answer.subscribe(read);
  await vi.advanceTimersByTimeAsync(0);
  expect([answer.get(), ask.mock.calls.length]).toEqual([null, 2]);
  stop();
  expect(answer.get()).toBeUndefined();

  ask.mockResolvedValue("yes");
  answer.subscribe(read)();
  await vi.advanceTimersByTimeAsync(0);
  answer.subscribe(read);
  expect([answer.get(), ask.mock.calls.length]).toEqual(["yes", 3]);
});

test("a try that the app has left behind doesn't keep it waiting when it returns", async () => {
  let tries = 0;
  const answer = askAgain(async (signal) => {
    if (++tries > 1) return "yes";
    return new Promise((resolve) => signal.addEventListener("abort", () => resolve(null)));
  });
  answer.subscribe(read);
  setForeground(false);
  setForeground(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(answer.get()).toBe("yes");
});

test("an old answer stays until there is a new one", async () => {
  ask.mockResolvedValueOnce("old");
  const answer = askAgain(ask, () => HOUR);
  answer.subscribe(read);
  await vi.advanceTimersByTimeAsync(HOUR - 1);
  expect(ask).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(15_000);
  expect([answer.get(), ask.mock.calls.length]).toEqual(["old", 2]);
  ask.mockResolvedValue("new");
  await vi.advanceTimersByTimeAsync(15_000);
  expect(answer.get()).toBe("new");

  // A clock that was set back doesn't make it last longer.
  vi.setSystemTime(Date.now() - 24 * HOUR);
  await vi.advanceTimersByTimeAsync(15_000);
  expect(ask).toHaveBeenCalledTimes(4);
});
