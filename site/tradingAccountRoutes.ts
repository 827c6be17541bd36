import { Hono } from "hono";
import { SIMULATION_HEADER } from "../src/accounts/tradingAccounts";
import type { Site } from "./site";
import { ownerCheck } from "./visitors";

/** The trading accounts, below "/api/accounts". This site connects none. */
export function tradingAccountRoutes(site: Site): Hono {
  const app = new Hono();
  app.get("/", ownerCheck(site.visitors), (c) => {
    c.header(SIMULATION_HEADER, "on");
    return c.json({ ok: true, enabled: false, simulation: "on", accounts: [], kinds: [] });
  });
  return app;
}
