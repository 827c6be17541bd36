import { asFlag, asNumber, asOneOf, asRecord, asText, type Fields } from "../../platform/fields";
import { listOf, oneOf, orElse, recordReader } from "../../platform/recordReader";
import { get, getPatiently, post, succeeded } from "../authRequest";
import { codes, failure, IN_DOUBT, isInDoubt } from "../refusals";

/** Why a move into the account is refused. */
const MOVE_ERRORS = [
  "account_bots_active",
  "pilot_conflict",
  "bot_limit",
  "wallet_limit",
  "too_many_accounts",
  "account_connecting",
  "vault_locked",
  "moved_elsewhere",
  "in_progress",
] as const;

export type MoveError = (typeof MOVE_ERRORS)[number];

export function asMoveError(code: unknown): MoveError | null {
  return asOneOf(code, MOVE_ERRORS);
}

/** This device's data, or the rest of an interrupted move. */
export type MovePart = "browser" | "open";

/** A bot or Pilot run that trades on a connected trading account. */
export interface AccountActiveBot {
  id: string;
  name: string;
  mode: "auto" | "pilot";
  status: "running" | "paused" | "stopping";
}

/** What the site keeps for this device outside the account. */
export interface BrowserData {
  bots: number;
  running: number;
  pilotRuns: number;
  tradingAccounts: number;
  activeOnAccounts: AccountActiveBot[];
  wallet: { balanceUsd: number } | null;
  /** It is being moved into another account. */
  movedElsewhere: boolean;
}

/** An interrupted move into the account. */
export interface OpenMove {
  fromThisBrowser: boolean;
  /** The refusal that stopped it. */
  error: string | null;
  /** Part of it has moved. */
  moved: boolean;
  /** It is running right now. */
  busy: boolean;
  activeOnAccounts: AccountActiveBot[];
}

export async function fetchMoveState(ask = get) {
  const reply = await ask("move");
  if (!succeeded(reply)) return failure(reply);
  const { browser, open } = reply.data;
  return { kind: "ok", browser: asBrowserData(browser), open: asOpenMove(open) } as const;
}

/** Gives the new id of each trading account that moved. */
export async function moveBrowserData(which: MovePart) {
  const reply = await post("move", { which });
  if (!succeeded(reply)) {
    const failed = failure(reply, codes("nothing_to_move"), moveRefused);
    if (!isInDoubt(failed)) return failed;
    const left = await fetchMoveState(getPatiently);
    if (left.kind !== "ok") return IN_DOUBT;
    if (left[which] || left.open?.fromThisBrowser) return failed;
  }
  const accountIds: Record<string, string> = {};
  for (const [oldId, newId] of Object.entries(asRecord(reply.data.accountIds) ?? {})) {
    if (typeof newId === "string") accountIds[oldId] = newId;
  }
  return { kind: "ok", accountIds } as const;
}

/** Leaves the rest of an interrupted move where it is. */
export async function abandonBrowserMove(): Promise<"ok" | "in_progress" | "unavailable"> {
  const reply = await post("move", { which: "abandon" });
  if (succeeded(reply) || reply.data.error === "nothing_to_move") return "ok";
  return reply.data.error === "in_progress" ? "in_progress" : "unavailable";
}

/** Stops what trades on trading accounts and closes its orders. */
export async function stopBrowserBots(which: MovePart): Promise<boolean> {
  const reply = await post("move/stop", { which });
  if (succeeded(reply)) return true;
  if (!isInDoubt(failure(reply))) return false;
  const left = await fetchMoveState(getPatiently);
  return left.kind === "ok" && botsOnAccounts(left).every(({ status }) => status === "stopping");
}

/** All that trades on a trading account and isn't the account's yet. */
export function botsOnAccounts(state: {
  browser: BrowserData | null;
  open: OpenMove | null;
}): AccountActiveBot[] {
  return [state.browser, state.open].flatMap((part) => part?.activeOnAccounts ?? []);
}

function moveRefused({ error, open, moved }: Fields) {
  const code = asMoveError(error);
  if (code === null) return null;
  return { kind: "refused", error: code, open: open === true, moved: moved === true } as const;
}

const asActiveBots = orElse(
  listOf(
    recordReader(
      { id: asText, name: asText },
      {
        mode: orElse(oneOf(["auto", "pilot"]), "auto"),
        status: orElse(oneOf(["running", "paused", "stopping"]), "running"),
      },
    ),
  ),
  [],
);

const asBrowserData: (value: unknown) => BrowserData | null = recordReader(
  {},
  {
    bots: asCount,
    running: asCount,
    pilotRuns: asCount,
    tradingAccounts: asCount,
    activeOnAccounts: asActiveBots,
    wallet: recordReader({ balanceUsd: asNumber }),
    movedElsewhere: asFlag,
  },
);

const asOpenMove: (value: unknown) => OpenMove | null = recordReader(
  {},
  {
    fromThisBrowser: asFlag,
    error: asText,
    moved: asFlag,
    busy: asFlag,
    activeOnAccounts: asActiveBots,
  },
);

function asCount(value: unknown): number {
  return Number.isSafeInteger(value) && Number(value) >= 0 ? Number(value) : 0;
}
