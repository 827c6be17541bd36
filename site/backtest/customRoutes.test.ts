import { setImmediate } from "node:timers/promises";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { CustomRequest } from "../../src/backtest/custom/checkCustomRequest";
import { type CustomJob, readCustomJob } from "../../src/backtest/custom/customJob";
import { asRecord } from "../../src/platform/fields";
import { createSite, type Site } from "../site";
import { customRoutes } from "./customRoutes";

let site: Site;
let api: ReturnType<typeof customRoutes>;
let cookie: string;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-03-11T15:07:31Z") });
  site = createSite();
  api = customRoutes(site);
  cookie = "";
});

afterEach(() => {
  vi.useRealTimers();
});

const request: CustomRequest = {
  symbol: "USOIL",
  engine: "trend",
  params: { atrStopMultiplier: 2, fastMa: 10, investment: 1000, slowMa: 30, timeframeMinutes: 60 },
  source: "mt4",
  timeframe: "H1",
  days: 30,
};

async function start(changes: Partial<CustomRequest> = {}) {
  const body = JSON.stringify({ ...request, ...changes });
  const reply = await api.request("/", { method: "POST", body, headers: { cookie } });
  cookie = reply.headers.get("set-cookie")?.split(";")[0] ?? cookie;
  return asRecord(await reply.json()) ?? {};
}

async function finish(started: unknown): Promise<CustomJob | null> {
  for (;;) {
    await setImmediate();
    const { id } = asRecord(started) ?? {};
    const { job } = asRecord(await (await api.request(`/${id}`)).json()) ?? {};
    const read = readCustomJob(job, request);
    if (read?.status !== "queued" && read?.status !== "running") return read;
  }
}

test("a run waits in line, works and brings its result", async () => {
  // Long enough to be under way while the others come.
  const { job } = await start({ days: null });
  expect(job).toMatchObject({ status: "queued", position: 1 });
  expect(await start()).toEqual({ ok: false, error: "too_many_active" });
  cookie = "";
  expect(await start()).toMatchObject({ job: { status: "queued", position: 1 } });

  expect(await finish(job)).toMatchObject({
    status: "done",
    result: { symbol: "USOIL", clock: "broker", source: "mt4", limits: { truncated: false } },
  });
});

test("a run that can't be is refused or fails with its reason", async () => {
  expect(await start({ days: 1 })).toEqual({ ok: false, error: "invalid_days" });
  const params = { ...request.params, timeframeMinutes: 1440 };
  const { job } = await start({ params, timeframe: "D1" });
  expect(await finish(job)).toMatchObject({ status: "failed", error: { code: "not_enough_bars" } });
  const tight = { bandPct: 0.5, gridCount: 100, investment: 1000 };
  const { job: tightGrid } = await start({ engine: "grid", params: tight });
  expect(await finish(tightGrid)).toMatchObject({
    status: "failed",
    error: { code: "invalid_params", message: expect.stringContaining("spread") },
  });
  site.scenario.customBacktests.isOn = false;
  expect(await start()).toEqual({ ok: false, error: "custom_backtests_off" });
});
