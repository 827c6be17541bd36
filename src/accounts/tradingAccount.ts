import { ACCOUNT_ID_PATTERN } from "../bots/botRecords";
import { asFlag, asNumber, asPositive, asText } from "../platform/fields";
import { listOf, oneOf, orElse, recordReader } from "../platform/recordReader";

const ACCOUNT_KIND_PATTERN = /^[a-z][a-z0-9]{1,15}$/;
const MAX_ACCOUNT_SERVER = 64;

/** A trading account that the user connected on the site. */
export interface TradingAccount {
  id: string;
  kind: string;
  server: string;
  login: number;
  status: "connecting" | "connected" | "reconnecting" | "failed" | "disconnected";
  mode: "demo" | "live";
  maskedLogin: string;
  /** Why it isn't connected. */
  reason: string | null;
  tradingAllowed: boolean;
  /** Largest order, in lots. */
  maxLots: number;
  summary: TradingAccountSummary | null;
  createdAtUtc: number;
  canReconnect: boolean;
  /** Seconds until the site tries to log in again. */
  nextRetryInSec: number | null;
  everConnected: boolean;
}

interface TradingAccountSummary {
  currency: string | null;
  balance: number | null;
  equity: number | null;
  /** Otherwise the equity is an estimate. */
  equityExact: boolean;
  leverage: number | null;
  asOfUtc: number | null;
  openPositions: number | null;
}

/** A kind of trading account that the site can connect. */
export interface AccountKind {
  kind: string;
  label: string;
  servers: AccountServer[];
}

interface AccountServer {
  name: string;
  company: string;
  mode: "demo" | "live";
}

/** Whether the site offers simulated bots and practice runs, only practice runs, or neither. */
export type SimulationMode = "on" | "practice" | "off";

export const toSimulationMode = orElse(oneOf<SimulationMode>(["on", "practice", "off"]), "on");

const asMode = orElse(oneOf(["demo", "live"]), "live");

const readAccount = recordReader(
  {
    id: matching(ACCOUNT_ID_PATTERN),
    kind: matching(ACCOUNT_KIND_PATTERN),
    server: shortText(MAX_ACCOUNT_SERVER),
    login: (value) => (Number.isInteger(value) ? asPositive(value) : null),
    status: oneOf(["connecting", "connected", "reconnecting", "failed", "disconnected"]),
  },
  {
    mode: asMode,
    maskedLogin: shortText(24),
    reason: shortText(48),
    tradingAllowed: asFlag,
    maxLots: orElse(asNumber, 0),
    summary: recordReader(
      {},
      {
        currency: shortText(8),
        balance: asNumber,
        equity: asNumber,
        equityExact: asFlag,
        leverage: asNumber,
        asOfUtc: asNumber,
        openPositions: asNumber,
      },
    ),
    createdAtUtc: orElse(asNumber, 0),
    canReconnect: asFlag,
    nextRetryInSec: asNumber,
    everConnected: (value: unknown) => value !== false,
  },
);

/** A record without a sound id, kind, server, login and status is no account. */
export function toTradingAccount(value: unknown): TradingAccount | null {
  const sent = readAccount(value);
  if (!sent) return null;
  const connected = sent.status === "connected";
  const retry = sent.nextRetryInSec ?? -1;
  return {
    ...sent,
    maskedLogin: sent.maskedLogin ?? maskLogin(sent.login),
    summary: connected ? sent.summary : null,
    canReconnect: !connected && sent.canReconnect,
    nextRetryInSec: !connected && retry >= 0 ? Math.ceil(retry) : null,
    everConnected: connected || sent.everConnected,
  };
}

export const toTradingAccounts = orElse(listOf(toTradingAccount), []);

const readKind = recordReader(
  { kind: matching(ACCOUNT_KIND_PATTERN) },
  {
    label: shortText(48),
    servers: orElse(
      listOf(
        recordReader(
          { name: shortText(MAX_ACCOUNT_SERVER) },
          { company: orElse(shortText(128), ""), mode: asMode },
        ),
      ),
      [],
    ),
  },
);

function toAccountKind(value: unknown): AccountKind | null {
  const sent = readKind(value);
  return sent && { ...sent, label: sent.label ?? sent.kind.toUpperCase() };
}

export const toAccountKinds = orElse(listOf(toAccountKind), []);

function matching(pattern: RegExp) {
  return (value: unknown) => {
    const text = asText(value);
    return text !== null && pattern.test(text) ? text : null;
  };
}

/** Reads a text of 1 to `max` characters. */
function shortText(max: number) {
  return (value: unknown) => {
    const text = asText(value);
    return text && text.length <= max ? text : null;
  };
}

/** "1234****": the first four digits of an account number. */
function maskLogin(login: number): string {
  const digits = String(login);
  return digits.slice(0, 4).padEnd(digits.length, "*");
}
