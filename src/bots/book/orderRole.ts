const ROLES = {
  "grid-buy": "gridBuy",
  "grid-sell": "gridSell",
  safety: "safety",
  tp: "tp",
  stop: "stop",
} as const;

type OrderRole = (typeof ROLES)[keyof typeof ROLES] | "other";

/** What an order is for, as the catalogs name it. */
export function orderRole(tag: string): OrderRole {
  return ROLES[tag as keyof typeof ROLES] ?? "other";
}
