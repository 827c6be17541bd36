import type { SimSummary } from "../../engine/simulation/simSummary";
import type { SimPosition } from "../../engine/simulation/sumUp";
import { asRecord, asText, type Fields } from "../../platform/fields";
import { OWNER_CHANGED, ownerFetch, readPageOwner } from "../../platform/requests/ownerFetch";
import { type JsonReply, type JsonRequest, requestJson } from "../../platform/requests/requestJson";
import {
  type BotInstance,
  type BotsFailure,
  type BotsResult,
  type RunnerOrder,
  UNAVAILABLE,
} from "../botRecords";
import type { BotCreateBody } from "./createBody";
import { readSimSummary } from "./readSimSummary";
import { NOTHING_KEPT, ServerBotList, type ServerBotsState } from "./ServerBotList";
import {
  botsErrorCode,
  readServerBot,
  readServerWallet,
  type ServerBot,
  type ServerWallet,
  toRunnerOrders,
} from "./serverBotRecords";

/** Refusals of an action that screens explain with a message of their own. */
export const BOT_ACTION_ERRORS = [
  "halted",
  "invalid_state",
  "event_limit",
  "rate_limited",
  "unavailable",
] as const;

type Reply = BotsResult<{ body: Fields | null }>;

type ServerBotDetail = BotsResult<{
  bot: ServerBot;
  summary: SimSummary | null;
  orders: RunnerOrder[] | null;
}>;

const EXPECTED_STATUS = {
  pause: ["paused"],
  resume: ["running"],
  stop: ["stopping", "stopped"],
};
/** What the bot server can be told of a bot. */
export type BotAction = keyof typeof EXPECTED_STATUS;

/** Failures after which the server may have something else than what is held here. */
const OUT_OF_DATE = [
  "unavailable",
  "invalid_state",
  "not_found",
  "wallet_not_set",
  "insufficient_balance",
  OWNER_CHANGED,
];

/** The app's client of the site's bot server. */
export class ServerBots {
  private readonly list = new ServerBotList(() => this.ask("/api/bots"));
  /** Details that are being read, by bot id. */
  private readonly details = new Map<string, Promise<ServerBotDetail>>();
  /** Changes that have no answer yet. */
  private readonly changes = new Set<Promise<unknown>>();
  private erasure: Promise<BotsResult> | null = null;

  constructor(private readonly fetchImpl: typeof fetch = ownerFetch) {}

  readonly snapshot = this.list.snapshot;
  readonly subscribe = this.list.subscribe;
  readonly start = () => this.list.start();
  readonly settled = () => this.list.settled();
  readonly refresh = () => this.list.refresh();
  readonly newestList = () => this.list.newestList();

  async setWallet(startingBalanceUsd: number): Promise<BotsResult<{ wallet: ServerWallet }>> {
    const before = this.snapshot().wallet;
    const reply = await this.change("/api/bots/wallet", {
      method: "PUT",
      body: { startingBalanceUsd },
    });
    const wallet = reply.ok && readServerWallet(reply.body?.wallet);
    if (!wallet) {
      return this.findOut(reply, ({ wallet }) => {
        const isSet = wallet?.startingBalanceUsd === startingBalanceUsd;
        return isSet && wallet.setAt !== before?.setAt && { wallet };
      });
    }
    this.list.noteWrite({ wallet });
    return { ok: true, wallet };
  }

  async create(body: BotCreateBody): Promise<BotsResult<{ bot: ServerBot }>> {
    const reply = await this.change("/api/bots", { method: "POST", body });
    return this.takeBot(reply, (bot) => bot.clientRef === body.clientRef);
  }

  async action(id: string, action: BotAction): Promise<BotsResult<{ bot: ServerBot }>> {
    const reply = await this.change(`${botPath(id)}/${action}`, { method: "POST" });
    return this.takeBot(
      reply,
      (bot) => bot.id === id && EXPECTED_STATUS[action].includes(bot.status),
    );
  }

  /** Calls that come while a bot's detail is being read share the answer, so none is overtaken. */
  detail(id: string): Promise<ServerBotDetail> {
    const reading =
      this.details.get(id) ?? this.readDetail(id).finally(() => this.details.delete(id));
    this.details.set(id, reading);
    return reading;
  }

  /** Takes over what a screen's run of a bot came to. */
  noteRun(id: string, pnl: BotInstance["simulatedPnl"], held: SimPosition[]): void {
    const { bots, positions } = this.snapshot();
    const bot = bots.find((other) => other.id === id);
    if (!bot) return;
    const next = { ...bot, pnlUsd: pnl.absolute, pnlPct: pnl.percent };
    if (sameJson([bot, positions[id] ?? []], [next, held])) return;
    this.list.set({ bots: this.withBot(next), positions: { ...positions, [id]: held } });
  }

  /** What the bot server keeps for this owner, as it stands. */
  async exportAll(): Promise<BotsResult<{ data: unknown }>> {
    const reply = await this.send("/api/bots/me");
    if (!reply.ok) return reply;
    return reply.body ? { ok: true, data: reply.body.export ?? null } : UNAVAILABLE;
  }

  /** A second call while everything is being erased shares the answer. */
  eraseAll(): Promise<BotsResult> {
    this.erasure ??= this.erase().finally(() => {
      this.erasure = null;
    });
    return this.erasure;
  }

  /** Lets what is on its way end first, so that nothing comes back afterwards. */
  private async erase(): Promise<BotsResult> {
    const owner = readPageOwner();
    const reply = await this.list.whileErasing(async () => {
      await Promise.all(this.changes);
      // Whoever has signed in or out meanwhile didn't ask for it.
      if (readPageOwner() !== owner) return ACCOUNT_LEFT;
      const erased = await this.send("/api/bots/me", { method: "DELETE" });
      if (erased.ok) this.list.noteWrite(NOTHING_KEPT);
      return erased;
    });
    if (reply.ok) return { ok: true };
    return this.findOut(reply, ({ bots, wallet }) => bots.length === 0 && !wallet && {});
  }

  private async readDetail(id: string): Promise<ServerBotDetail> {
    const { writes } = this.list;
    const reply = await this.send(botPath(id));
    if (!reply.ok) {
      // Another device may have deleted it.
      if (reply.code === "not_found") void this.refresh();
      return reply;
    }
    if (this.list.writes !== writes) return this.readDetail(id);
    const bot = readServerBot(reply.body?.bot);
    if (!bot) return UNAVAILABLE;
    const held = this.snapshot().bots.find((other) => other.id === bot.id);
    if (!sameJson(held, bot)) this.list.set({ bots: this.withBot(bot) });
    return {
      ok: true,
      bot,
      summary: readSimSummary(reply.body?.summary),
      orders: toRunnerOrders(reply.body?.orders),
    };
  }

  private async takeBot(
    reply: Reply,
    isWished: (bot: ServerBot) => boolean,
  ): Promise<BotsResult<{ bot: ServerBot }>> {
    const bot = reply.ok && readServerBot(reply.body?.bot);
    if (!bot) {
      return this.findOut(reply, ({ bots }) => {
        const wished = bots.find(isWished);
        return wished && { bot: wished };
      });
    }
    this.list.noteWrite({ bots: this.withBot(bot) });
    return { ok: true, bot };
  }

  /** A change without an answer may have been carried out: then the newest list shows it. */
  private async findOut<T extends object>(
    reply: Reply,
    find: (held: ServerBotsState) => T | false | undefined,
  ): Promise<BotsResult<T>> {
    const { departures } = this.list;
    const failure = reply.ok ? UNAVAILABLE : reply;
    if (OUT_OF_DATE.includes(failure.code)) void this.refresh();
    const isKnown = failure.code === "unavailable" && (await this.newestList());
    if (this.list.departures !== departures) return ACCOUNT_LEFT;
    const held = this.snapshot();
    const found = isKnown && held.mode === "on" && find(held);
    return found ? { ok: true, ...found } : failure;
  }

  /** The bots with one replaced where it stands, or put first. */
  private withBot(bot: ServerBot): ServerBot[] {
    const { bots } = this.snapshot();
    return bots.some((other) => other.id === bot.id)
      ? bots.map((other) => (other.id === bot.id ? bot : other))
      : [bot, ...bots];
  }

  /** Sends what changes something; while everything is being erased, nothing new comes to be. */
  private async change(path: string, request: JsonRequest): Promise<Reply> {
    if (this.list.isErasing) return UNAVAILABLE;
    const reply = this.send(path, request);
    this.changes.add(reply);
    await reply;
    this.changes.delete(reply);
    return reply;
  }

  private async send(path: string, request?: JsonRequest): Promise<Reply> {
    const { departures } = this.list;
    const reply = await this.ask(path, request);
    if (this.list.departures !== departures) return ACCOUNT_LEFT;
    if (reply.ok) return { ok: true, body: asRecord(reply.body) };
    const message = asText(asRecord(asRecord(reply.body)?.error)?.message);
    return {
      ok: false,
      code: botsErrorCode(reply.body) ?? (reply.status === 404 ? "runner_off" : "unavailable"),
      ...(message !== null && { message }),
    };
  }

  private ask(path: string, request?: JsonRequest): Promise<JsonReply> {
    return requestJson(path, { ...request, fetchImpl: this.fetchImpl });
  }
}

const ACCOUNT_LEFT: BotsFailure = { ok: false, code: OWNER_CHANGED };

function botPath(id: string): string {
  return `/api/bots/${encodeURIComponent(id)}`;
}

function sameJson(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
