import type { Mt4OrderView } from "../../../accounts/operator/mt4Order";
import { money } from "../../../accounts/operator/orderTexts";
import type { OpenOwnerAccount } from "../../../accounts/operator/ownerAccount";
import { utcStamp } from "../../../ui/format";

/** The operator's account in texts; null for what the site didn't say. */
export function ownerFacts({ snapshot, positions, history }: OpenOwnerAccount) {
  const about = snapshot.ok ? snapshot.data : null;
  const amount = (value: number | null | undefined) =>
    value == null ? null : money(value, about?.account.currency ?? null);
  return {
    balance: amount(about?.account.balance),
    equity: amount(about?.equity.value),
    equityBasis: about?.equity.basis ?? null,
    margin: amount(about?.margin.available ? about.margin.value : null),
    counts: about?.counts ?? null,
    floating: amount(
      positions.ok ? sumFinite(positions.data.marketPositions.map(({ profit }) => profit)) : null,
    ),
    lastSync: utcStamp(about?.asOfUtc),
    hasHistory: history.ok,
    lastRun: history.ok ? latestClose(history.data.closedOrders) : null,
  };
}

/** Null as soon as one of the figures is missing. */
function sumFinite(values: (number | null)[]): number | null {
  return values.reduce((sum, value) => (sum === null || value === null ? null : sum + value), 0);
}

function latestClose(orders: Mt4OrderView[]): string | null {
  return utcStamp(Math.max(...orders.map(({ closeTime }) => closeTime ?? 0)));
}
