import { Hono } from "hono";
import { checkCustomRequest } from "../../src/backtest/custom/checkCustomRequest";
import { refuse } from "../refuse";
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
    if (!check.ok) refuse(400, check.code);
    const refusal = jobs.refusal(owner);
    if (refusal) refuse(400, refusal);
    return c.json({ ok: true, job: jobs.add(owner, check.request) }, 202);
  });

  app.get("/:id", (c) => {
    const job = jobs.sent(c.req.param("id")) ?? refuse(404, "not_found");
    return c.json({ ok: true, job });
  });

  return app;
}
