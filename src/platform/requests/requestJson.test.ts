import { expect, test, vi } from "vitest";
import { requestJson } from "./requestJson";
import { SILENCE, testSite } from "./testSite";

test("a body that is cut short when its time is up is no answer", async () => {
  const fetchImpl: typeof fetch = async (_path, init) => {
    const body = new Promise<string>((resolve) =>
      init?.signal?.addEventListener("abort", () => resolve('{"ok":')),
    );
    return Object.assign(new Response(), { text: () => body });
  };
  const reply = await requestJson("/api/anything", { fetchImpl, timeoutMs: 5 });
  expect(reply).toMatchObject({ status: 0, ok: false, failure: "timeout" });
});

test("a request that nobody answers ends by itself", async () => {
  vi.useFakeTimers();
  testSite({ "*": SILENCE });
  const reply = requestJson("/api/anything");
  await vi.advanceTimersByTimeAsync(60_000);
  await expect(reply).resolves.toMatchObject({ status: 0, failure: "timeout" });
});
