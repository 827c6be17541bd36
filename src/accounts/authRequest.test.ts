import { afterEach, expect, test, vi } from "vitest";
import { refusal, testSite } from "../platform/requests/testSite";
import { moveBrowserData } from "./move/moveClient";
import { deleteOwnAccount, turnOffAuthenticator } from "./securityClient";

const PROOF = { password: "correct horse", code: "123456" };

afterEach(() => void vi.useRealTimers());

test.each([
  [() => deleteOwnAccount(PROOF), "signed_out"],
  [() => turnOffAuthenticator(PROOF), "ok"],
  [() => moveBrowserData("browser"), "ok"],
])(
  "an outage of some seconds hides nothing, a longer one leaves it open: %s",
  async (call, kind) => {
    vi.useFakeTimers();
    const { answers } = testSite();
    const outcome = call();
    await vi.advanceTimersByTimeAsync(4000);
    answers["*"] = refusal(429, "rate_limited");
    await vi.advanceTimersByTimeAsync(4000);
    answers["*"] = { ok: true, enabled: true, available: true };
    await vi.advanceTimersByTimeAsync(4000);
    expect(await outcome).toMatchObject({ kind });

    delete answers["*"];
    const unknown = call();
    await vi.advanceTimersByTimeAsync(12_000);
    expect(await unknown).toEqual({ kind: "in_doubt" });
  },
);
