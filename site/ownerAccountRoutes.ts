import { Hono } from "hono";
import { type CanonicalSymbol, contractOf, defaultDecimals } from "../src/market/symbols";
import { roundTo } from "../src/platform/roundTo";
import { brokerNow, siteNow, utcOf } from "./market/clock";
import { closedBars } from "./market/priceBars";
import { refuse } from "./refuse";
import type { Site } from "./site";

const HOUR = 3_600;
const DEPOSIT_USD = 10_000;

/** Symbol, lots (below 0 for a sale), and how many hours of trading ago it was opened and closed. */
type Deal = [CanonicalSymbol, lots: number, opened: number, closed: number];

const OPEN: Deal[] = [
  ["XAUUSD", 0.1, 30, 1],
  ["EURUSD", -0.5, 9, 1],
];
const CLOSED: Deal[] = [
  ["XAUUSD", 0.1, 52, 34],
  ["USOIL", 1, 80, 61],
  ["EURUSD", 0.3, 103, 98],
  ["XAUUSD", -0.05, 127, 110],
  ["GBPUSD", -0.2, 150, 139],
];

/** The operator's MT4 account, below "/api/account": locked, unless the scenario opens it. */
export function ownerAccountRoutes(site: Site): Hono {
  const app = new Hono();
  const isOpen = () => site.scenario.ownerAccount.isOpen;
  app.get("/session", (c) => c.json({ authenticated: isOpen(), authConfigured: true }));
  app.use(async (_, next) => (isOpen() ? next() : refuse(401, "locked")));

  app.get("/snapshot", (c) => {
    const { open, pending, closed } = ordersOf(site);
    const balance = closed.reduce((sum, order) => sum + order.profit + order.commission, 0);
    const floating = open.reduce((sum, order) => sum + order.profit, 0);
    return c.json({
      ok: true,
      account: { maskedLogin: "•••• 4821", balance, credit: 0, currency: "USD" },
      equity: { value: balance + floating, basis: "balance + floating result" },
      margin: { available: true, value: 1_012.4 },
      counts: { marketPositions: open.length, pendingOrders: pending.length },
      history: { records: closed.length },
      asOfUtc: nowSec(site),
      readOnly: true,
      investor: true,
    });
  });
  app.get("/positions", (c) => {
    const { open, pending } = ordersOf(site);
    return c.json({ ok: true, marketPositions: open, pendingOrders: pending });
  });
  app.get("/history", (c) => {
    const { closed } = ordersOf(site);
    const coverage = "the last 30 days";
    return c.json({
      ok: true,
      closedOrders: closed,
      coverage,
      asOfUtc: nowSec(site),
      limited: true,
    });
  });
  return app;
}

const nowSec = (site: Site) => Math.floor(siteNow(site) / 1000);

function ordersOf(site: Site) {
  const open = OPEN.map((deal, at) => ({ ...orderOf(site, deal, 5210 - at), closeTime: 0 }));
  const closed = CLOSED.map((deal, at) => orderOf(site, deal, 5180 - at));
  const [latest] = open;
  const pending = latest && {
    ...latest,
    ticket: 5214,
    kind: "pending",
    cmd: 2,
    openPrice: roundTo(latest.closePrice * 0.98, latest.digits),
    profit: 0,
    commission: 0,
  };
  const deposit = {
    ticket: 5100,
    kind: "balance",
    cmd: 6,
    openTime: nowSec(site) - 28 * 24 * HOUR,
    profit: DEPOSIT_USD,
    commission: 0,
    swap: 0,
  };
  return { open, pending: pending ? [pending] : [], closed: [...closed, deposit] };
}

function orderOf(site: Site, [symbol, size, opened, closed]: Deal, ticket: number) {
  const bars = closedBars(symbol, HOUR, opened, brokerNow(site));
  const [from, to] = [bars.at(-opened), bars.at(-closed)];
  if (!from || !to) throw new Error("The market has no such bars.");
  const lots = Math.abs(size);
  return {
    ticket,
    brokerSymbol: symbol,
    kind: "market",
    cmd: size > 0 ? 0 : 1,
    lots,
    openTime: utcOf(from.time),
    closeTime: utcOf(to.time + HOUR),
    openPrice: from.open,
    closePrice: to.close,
    profit: roundTo((to.close - from.open) * size * contractOf(symbol).lotSize, 2),
    commission: roundTo(-7 * lots, 2),
    swap: 0,
    digits: defaultDecimals(symbol),
  };
}
