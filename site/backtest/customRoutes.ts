import { Hono } from "hono";
import { checkCustomRequest } from "../../src/backtest/custom/checkCustomRequest";
import type { Site } from "../site";
import { ownerOf } from "../visitors";
import { CustomJobs } from "./CustomJobs";

/** "/api/backtest/custom": runs with the user's own settings, by the rules that the app checks too. */
export function customRoutes(site: Site): Hono {
  const app = new Hono();
  const jobs = new CustomJobs(site);

  app.get("/", (c) => c.json({ ok: true, enabled: site.scenario.customBacktests.isOn }));

  app.post("/", async (c) => {
    const owner = ownerOf(site.visitors.of(c));
    const check = checkCustomRequest(await c.req.json().catch(() => null));
    const error = check.ok ? jobs.refusal(owner) : check.code;
    if (!check.ok || error) return c.json({ ok: false, error }, 400);
    return c.json({ ok: true, job: jobs.add(owner, check.request) }, 202);
  });

  app.get("/:id", (c) => {
    const job = jobs.sent(c.req.param("id"));
    return job ? c.json({ ok: true, job }) : c.json({ ok: false, error: "not_found" }, 404);
  });

  return app;
}
