/*
 * Holds the scenario in one shared object that requests change in place. A PUT shows in whatever
 * reads `site.scenario` next, and `faults` counts its `times` down in that same object, so a GET
 * shows how many are left.
 */
import { getConnInfo } from "@hono/node-server/conninfo";
import { Hono, type MiddlewareHandler } from "hono";
import type { StatusCode } from "hono/utils/http-status";
import type { Scenario } from "./scenario";
import type { Site } from "./site";

const LOOPBACK = /^(127\.|::1$|::ffff:127\.)/;

/** The test-only endpoint that sets the scenario; for this machine alone. */
export function controlRoutes(site: Site): Hono {
  const app = new Hono();
  app.use(async (c, next) => {
    if (!LOOPBACK.test(getConnInfo(c).remote.address ?? "")) return c.notFound();
    return next();
  });
  app.get("/mails", (c) => c.json(site.mails));
  app.get("/scenario", (c) => c.json(site.scenario));
  app.put("/scenario", async (c) => {
    const changes = (await c.req.json()) as Partial<Record<keyof Scenario, object>>;
    for (const [name, change] of Object.entries(changes)) {
      const held = site.scenario[name as keyof Scenario];
      // Merges one level deep: `{"feed": {"state": "offline"}}` keeps the feed's other fields,
      // while a list, such as the faults, is replaced whole.
      const next = Array.isArray(change) ? change : { ...held, ...change };
      Object.assign(site.scenario, { [name]: next });
    }
    return c.json(site.scenario);
  });
  return app;
}

/** Plays the scenario's faults on the requests they match. */
export function faults(site: Site): MiddlewareHandler {
  return async (c, next) => {
    // The first match alone plays. Without `times` it goes on for good; with 2 it plays twice,
    // then 0 lets later entries match.
    const fault = site.scenario.faults.find(
      ({ path, times }) => c.req.path.startsWith(path) && times !== 0,
    );
    if (!fault) return next();
    if (fault.times !== undefined) fault.times--;
    if (fault.delayMs) await new Promise((resolve) => setTimeout(resolve, fault.delayMs));
    return fault.status === undefined ? next() : c.body(null, fault.status as StatusCode);
  };
}
