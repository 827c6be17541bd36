import { expect, test } from "vitest";
import { requestJson } from "./requestJson";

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
