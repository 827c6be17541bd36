import { Hono } from "hono";
import { authRoutes } from "./auth/authRoutes";
import { backtestRoutes } from "./backtest/backtestRoutes";
import { customRoutes } from "./backtest/customRoutes";
import { botRoutes } from "./bots/botRoutes";
import { controlRoutes, faults } from "./control";
import { siteNow } from "./market/clock";
import { marketRoutes } from "./market/marketRoutes";
import { ownerAccountRoutes } from "./ownerAccountRoutes";
import { predictRoutes } from "./predict/predictRoutes";
import { refuse } from "./refuse";
import { createSite } from "./site";
import { tradingAccountRoutes } from "./tradingAccountRoutes";

/** The site's endpoints under "/api/", answered from memory. */
export function createApi(): Hono {
  const site = createSite();
  const api = new Hono();
  // A browser gets its cookie with the page, whose first requests come all at once.
  api.use((c, next) => {
    site.visitors.of(c);
    return next();
  });
  // Apps go by the site's clock.
  api.use((c, next) => {
    c.header("Date", new Date(siteNow(site)).toUTCString());
    return next();
  });
  api.route("/api/test", controlRoutes(site));
  api.use("/api/*", faults(site));
  api.route("/api/auth", authRoutes(site));
  api.route("/api/accounts", tradingAccountRoutes(site));
  api.route("/api/account", ownerAccountRoutes(site));
  api.route("/api/market", marketRoutes(site));
  api.route("/api/bots", botRoutes(site));
  api.route("/api/backtest/custom", customRoutes(site));
  api.route("/api/backtest", backtestRoutes(site));
  api.route("/api/predict", predictRoutes(site));
  api.all("/api/*", () => refuse(404, "not_found"));
  return api;
}
