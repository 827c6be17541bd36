import type { TextKey } from "../../messages/catalogs";
import { asFlag, asNumber, asRecord, asText } from "../../platform/fields";
import { listOf, orElse, tolerantReader } from "../../platform/recordReader";
import { type JsonReply, requestJson } from "../../platform/requests/requestJson";
import { viewHistoryOrder } from "./mt4Order";

/** What this device may see of the site operator's MT4 account. */
export type OwnerAccount =
  | { status: "loading" }
  /** The operator opens it on the site, if the site has been set up for that. */
  | { status: "locked"; isSetUp: boolean }
  | OpenOwnerAccount;

/** The text that stands for each status. */
export const OWNER_STATUS_KEY = {
  loading: "common.loading",
  locked: "account.center.statusLocked",
  open: "account.center.statusReadOnly",
} as const satisfies Record<OwnerAccount["status"], TextKey>;

export interface OpenOwnerAccount {
  status: "open";
  snapshot: OwnerResource<OwnerSnapshot>;
  positions: OwnerResource<OwnerPositionsReply>;
  history: OwnerResource<OwnerHistoryReply>;
}

/** One of the site's replies, or the code of what went wrong with it. */
type OwnerResource<T> = { ok: true; data: T } | { ok: false; error: string };

const asWords = (value: unknown) => asText(value) || null;
const readOrders = orElse(listOf(viewHistoryOrder), []);

const readSnapshot = tolerantReader({
  account: tolerantReader({
    maskedLogin: asWords,
    balance: asNumber,
    credit: asNumber,
    currency: asWords,
  }),
  equity: tolerantReader({
    value: asNumber,
    /** What it is worked out from. */
    basis: (value) => (value && typeof value !== "object" ? String(value) : null),
  }),
  margin: tolerantReader({ available: asFlag, value: asNumber }),
  counts: tolerantReader({ marketPositions: asNumber, pendingOrders: asNumber }),
  history: tolerantReader({ records: asNumber }),
  asOfUtc: asNumber,
  readOnly: (value) => value !== false,
  investor: Boolean,
});
export type OwnerSnapshot = ReturnType<typeof readSnapshot>;

const readPositions = tolerantReader({ marketPositions: readOrders, pendingOrders: readOrders });
export type OwnerPositionsReply = ReturnType<typeof readPositions>;

const readHistory = tolerantReader({
  closedOrders: readOrders,
  /** The time that the orders are from, in words. */
  coverage: asText,
  asOfUtc: asNumber,
  /** There may be more orders than were sent. */
  limited: (value) => value !== false,
});
type OwnerHistoryReply = ReturnType<typeof readHistory>;

/** Asks the site for the account, as far as it is open; null without an answer. */
export async function fetchOwnerAccount(signal: AbortSignal): Promise<OwnerAccount | null> {
  const ask = (part: string) => requestJson(`/api/account/${part}`, { signal });
  const { status, body } = await ask("session");
  const session = asRecord(body);
  if (!session?.authenticated) {
    // A site that is busy or in trouble doesn't know.
    if (status === 0 || status === 429 || status >= 500) return null;
    return { status: "locked", isSetUp: session?.authConfigured !== false };
  }
  const replies = await Promise.all([ask("snapshot"), ask("positions"), ask("history")]);
  if (signal.aborted) return null;
  if (replies.some(({ status }) => status === 401)) return { status: "locked", isSetUp: true };
  const [snapshot, positions, history] = replies;
  return {
    status: "open",
    snapshot: classifyOwnerResource(snapshot, readSnapshot),
    positions: classifyOwnerResource(positions, readPositions),
    history: classifyOwnerResource(history, readHistory),
  };
}

function classifyOwnerResource<T>(
  { status, ok, body, failure }: JsonReply,
  read: (body: unknown) => T,
): OwnerResource<T> {
  const fields = asRecord(body);
  if (ok && fields && fields.ok !== false) return { ok: true, data: read(fields) };
  return { ok: false, error: asWords(fields?.error) ?? failure ?? `http_${status}` };
}

/** The code of the first part that is missing. */
export function ownerError({ snapshot, positions, history }: OpenOwnerAccount): string | null {
  const failed = [snapshot, positions, history].find((part) => !part.ok);
  return failed && !failed.ok ? failed.error : null;
}
