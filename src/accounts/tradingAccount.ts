import { TRADING_ACCOUNT_ID } from "../bots/botRecords";
import { asNumber, asOneOf, asRecord, asText, readEach } from "../platform/fields";

const ACCOUNT_KIND_PATTERN = /^[a-z][a-z0-9]{1,15}$/;
const MAX_ACCOUNT_SERVER = 64;

/** A trading account that the user connected on the site. */
export interface TradingAccount {
  id: string;
  kind: string;
  server: string;
  login: number;
  status: (typeof STATUSES)[number];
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

const STATUSES = ["connecting", "connected", "reconnecting", "failed", "disconnected"] as const;

export interface TradingAccountSummary {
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

export interface AccountServer {
  name: string;
  company: string;
  mode: "demo" | "live";
}

/** Whether the site offers simulated bots and practice runs, only practice runs, or neither. */
export type SimulationMode = "on" | "practice" | "off";

export function toSimulationMode(value: unknown): SimulationMode {
  return asOneOf(value, ["off", "practice"]) ?? "on";
}

export function toTradingAccounts(value: unknown): TradingAccount[] {
  return readEach(value, toTradingAccount);
}

export function toAccountKinds(value: unknown): AccountKind[] {
  return readEach(value, toAccountKind);
}

/** A record without a sound id, kind, server, login and status is no account. */
export function toTradingAccount(value: unknown): TradingAccount | null {
  const sent = asRecord(value);
  const id = asText(sent?.id);
  const kind = asKind(sent?.kind);
  const server = asShortText(sent?.server, MAX_ACCOUNT_SERVER);
  const login = asNumber(sent?.login);
  const status = asOneOf(sent?.status, STATUSES);
  if (!sent || !id || !TRADING_ACCOUNT_ID.test(id) || !kind || !server || !status) return null;
  if (login === null || !Number.isInteger(login) || login <= 0) return null;
  const connected = status === "connected";
  const retry = asNumber(sent.nextRetryInSec);
  return {
    id,
    kind,
    server,
    login,
    status,
    mode: asMode(sent.mode),
    maskedLogin: asShortText(sent.maskedLogin, 24) ?? maskLogin(login),
    reason: asShortText(sent.reason, 48),
    tradingAllowed: sent.tradingAllowed === true,
    maxLots: asNumber(sent.maxLots) ?? 0,
    summary: connected ? toSummary(sent.summary) : null,
    createdAtUtc: asNumber(sent.createdAtUtc) ?? 0,
    canReconnect: !connected && sent.canReconnect === true,
    nextRetryInSec: !connected && retry !== null && retry >= 0 ? Math.ceil(retry) : null,
    everConnected: connected || sent.everConnected !== false,
  };
}

function toSummary(value: unknown): TradingAccountSummary | null {
  const sent = asRecord(value);
  return (
    sent && {
      currency: asShortText(sent.currency, 8),
      balance: asNumber(sent.balance),
      equity: asNumber(sent.equity),
      equityExact: sent.equityExact === true,
      leverage: asNumber(sent.leverage),
      asOfUtc: asNumber(sent.asOfUtc),
      openPositions: asNumber(sent.openPositions),
    }
  );
}

function toAccountKind(value: unknown): AccountKind | null {
  const sent = asRecord(value);
  const kind = asKind(sent?.kind);
  if (!sent || !kind) return null;
  return {
    kind,
    label: asShortText(sent.label, 48) ?? kind.toUpperCase(),
    servers: readEach(sent.servers, toAccountServer),
  };
}

function toAccountServer(value: unknown): AccountServer | null {
  const sent = asRecord(value);
  const name = asShortText(sent?.name, MAX_ACCOUNT_SERVER);
  if (!sent || !name) return null;
  return { name, company: asShortText(sent.company, 128) ?? "", mode: asMode(sent.mode) };
}

const asMode = (value: unknown) => (value === "demo" ? "demo" : "live");

function asKind(value: unknown): string | null {
  const kind = asText(value);
  return kind !== null && ACCOUNT_KIND_PATTERN.test(kind) ? kind : null;
}

/** A text of 1 to `max` characters. */
function asShortText(value: unknown, max: number): string | null {
  const text = asText(value);
  return text && text.length <= max ? text : null;
}

/** "1234****": the first four digits of an account number. */
function maskLogin(login: number): string {
  const digits = String(login);
  return digits.slice(0, 4).padEnd(digits.length, "*");
}
