import { onAppEvent, raiseAppEvent } from "../../platform/appEvents";
import { createStore } from "../../platform/createStore";
import { asList, asNumber, asRecord, asText, type Fields, readEach } from "../../platform/fields";
import { ACCOUNT_LEFT_EVENT, OWNER_CHANGED, ownerFetch } from "../../platform/ownerFetch";
import { type JsonReply, type JsonRequest, requestJson } from "../../platform/requestJson";
import { storedJson } from "../../platform/storedJson";
import type { BotInstance, BotsFailure, BotsResult, RunnerOrder, SimPosition } from "../botRecords";
import type { SimSummary } from "../simulation/simSummary";
import type { BotCreateBody } from "./createBody";
import { readSimSummary } from "./readSimSummary";
import {
  readServerBot,
  readServerPositions,
  readServerWallet,
  type ServerBot,
  type ServerWallet,
  toRunnerOrders,
} from "./serverBotRecords";

/** Raised on every write of what the app holds of the bot server. */
export const BOTS_CHANGED_EVENT = "halvoquin:bots";
/** How long to wait before asking again about a bot that the server hasn't run yet. */
export const FIRST_RUN_WAIT_MS = 7000;
/** Refusals of an action that screens explain with a message of their own. */
export const BOT_ACTION_ERRORS = [
  "halted",
  "invalid_state",
  "event_limit",
  "rate_limited",
  "unavailable",
] as const;

const POLL_MS = 30_000;
/** After a lost answer the next question follows soon, until so many in a row were lost. */
const RETRY_MS = 2500;
const MAX_LOSSES = 3;
/** How often a server out of reach is tried. */
const AWAY_MS = 10_000;
const SETTLE_MS = 10_000;
const TIMEOUT_MS = 20_000;

interface ServerBotsState {
  /** "checking" until a first answer; "off" when the site has no bot server to offer. */
  mode: "checking" | "on" | "off" | "unreachable";
  /** While "off": bots of this owner wait on the bot server. */
  hidden: boolean;
  /** The last answer was lost: what is held is the last that was known. */
  stale: boolean;
  bots: ServerBot[];
  wallet: ServerWallet | null;
  /** By bot id. */
  positions: Record<string, SimPosition[]>;
}

type Reply = BotsResult<{ body: Fields | null }>;

type ServerBotDetail = BotsResult<{
  bot: ServerBot;
  summary: SimSummary | null;
  orders: RunnerOrder[] | null;
}>;

/** How many bots the server had when it last answered, or that it was off; null before that. */
export const lastServerBots = storedJson("halvoquin_bot_server_v1", (value) =>
  value === "off" ? value : asNumber(value),
);

const STATUS_AFTER = {
  pause: ["paused"],
  resume: ["running"],
  stop: ["stopping", "stopped"],
};

/** Failures after which the server may have something else than what is held here. */
const OUT_OF_DATE = ["unavailable", "invalid_state", "wallet_not_set", "insufficient_balance"];

const NOTHING_KEPT = { hidden: false, bots: [], wallet: null, positions: {} };

/** The app's client of the site's bot server, and what the server last reported. */
export class ServerBots {
  private readonly state = createStore<ServerBotsState>({
    mode: "checking",
    stale: false,
    ...NOTHING_KEPT,
  });
  private started = false;
  private running: Promise<boolean> | null = null;
  private waiting: Promise<boolean> | null = null;
  /** Accepted writes; an answer to what was asked before one is out of date. */
  private writes = 0;
  /** Accounts that the device has left; an answer to what was asked for one is nobody's. */
  private departures = 0;
  /** Details that are being read, by bot id. */
  private readonly details = new Map<string, Promise<ServerBotDetail>>();
  /** Changes that have no answer yet. */
  private readonly changes = new Set<Promise<unknown>>();
  private erasing = false;
  private firstRunTimer: ReturnType<typeof setTimeout> | null = null;
  /** Answers to the list that were lost one after the other. */
  private losses = 0;
  /** Ends with the pause before the list is asked for again. */
  private retry: Promise<void> | null = null;

  constructor(private readonly fetchImpl: typeof fetch = ownerFetch) {}

  readonly snapshot = this.state.get;
  readonly subscribe = this.state.subscribe;

  /** Keeps the list current from now on, while the app is in the foreground. */
  start(): void {
    if (this.started) return;
    this.started = true;
    void this.refresh();
    setInterval(this.look, POLL_MS);
    window.addEventListener("focus", this.look);
    document.addEventListener("visibilitychange", this.look);
    onAppEvent(ACCOUNT_LEFT_EVENT, () => {
      this.departures += 1;
      this.noteWrite(NOTHING_KEPT);
    });
  }

  /** The mode, once it is known or has been waited for long enough. Out of reach is no answer. */
  async settled(): Promise<ServerBotsState["mode"]> {
    this.start();
    if (["checking", "unreachable"].includes(this.snapshot().mode)) await this.newestList();
    return this.snapshot().mode;
  }

  /**
   * Asks for the list again and tells whether it came. One load runs and one waits at most; further
   * calls share the latter.
   */
  refresh(): Promise<boolean> {
    if (this.erasing) return Promise.resolve(false);
    if (!this.running) {
      this.running = this.load().finally(() => {
        this.running = null;
      });
      return this.running;
    }
    this.waiting ??= this.running.then(() => {
      this.waiting = null;
      return this.refresh();
    });
    return this.waiting;
  }

  /** Waits, but not for too long, for the newest list, and tells whether it came. */
  async newestList(): Promise<boolean> {
    const { departures } = this;
    let isOver = false;
    const patience = new Promise<boolean>((resolve) => {
      setTimeout(() => {
        isOver = true;
        resolve(false);
      }, SETTLE_MS);
    });
    const isHere = await Promise.race([this.answeredList(() => isOver), patience]);
    return isHere && this.departures === departures;
  }

  private async answeredList(isOver: () => boolean): Promise<boolean> {
    while (!isOver()) {
      const isHere = await (this.waiting ?? this.running ?? this.refresh());
      if (isHere || this.erasing || this.losses >= MAX_LOSSES) return isHere;
      // A list that a write has overtaken is followed by the next one at once.
      if (!this.waiting && !this.running) await this.pause(RETRY_MS);
    }
    return false;
  }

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
    this.noteWrite({ wallet });
    return { ok: true, wallet };
  }

  async create(body: BotCreateBody): Promise<BotsResult<{ bot: ServerBot }>> {
    const reply = await this.change("/api/bots", { method: "POST", body });
    return this.takeBot(reply, (bot) => bot.clientRef === body.clientRef);
  }

  async action(
    id: string,
    action: "pause" | "resume" | "stop",
  ): Promise<BotsResult<{ bot: ServerBot }>> {
    const reply = await this.change(`${botPath(id)}/${action}`, { method: "POST" });
    return this.takeBot(reply, (bot) => bot.id === id && STATUS_AFTER[action].includes(bot.status));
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
    this.set({ bots: this.withBot(next), positions: { ...positions, [id]: held } });
  }

  /** What the bot server keeps for this owner, as it stands. */
  async exportAll(): Promise<BotsResult<{ data: unknown }>> {
    const reply = await this.send("/api/bots/me");
    if (!reply.ok) return reply;
    return reply.body ? { ok: true, data: reply.body.export ?? null } : UNAVAILABLE;
  }

  /** Lets what is on its way end first, so that nothing comes back afterwards. */
  async eraseAll(): Promise<BotsResult> {
    this.erasing = true;
    await Promise.all([this.running, ...this.changes]);
    const reply = await this.send("/api/bots/me", { method: "DELETE" });
    this.erasing = false;
    if (!reply.ok) {
      return this.findOut(reply, ({ bots, wallet }) => bots.length === 0 && !wallet && {});
    }
    this.writes += 1;
    this.set(NOTHING_KEPT);
    return { ok: true };
  }

  private async load(): Promise<boolean> {
    const { writes } = this;
    const reply = await this.ask("/api/bots");
    // Every write asks for a list of its own.
    return this.writes === writes && this.takeList(reply);
  }

  private readonly look = (): void => {
    if (document.visibilityState !== "hidden") void this.refresh();
  };

  /** Tells whether it is known now what the bot server has. */
  private takeList(reply: JsonReply): boolean {
    const body = asRecord(reply.body);
    if (reply.ok && body?.enabled === false) {
      const hidden = body.serverBots === true;
      this.takeAnswer({ mode: "off", hidden, bots: [], positions: {} });
    } else if (reply.ok && body?.enabled === true && asList(body.bots)) {
      const bots = readEach(body.bots, readServerBot);
      this.takeAnswer({
        mode: "on",
        hidden: false,
        bots,
        wallet: readServerWallet(body.wallet),
        positions: readServerPositions(body.positions),
      });
      this.askAfterFirstRun(bots);
    } else if (reply.status === 404 && botsErrorCode(body) === null) {
      this.takeAnswer({ mode: "off", hidden: false });
    } else {
      return this.takeLoss(reply);
    }
    return true;
  }

  private takeAnswer(part: Partial<ServerBotsState>): void {
    this.losses = 0;
    this.set({ stale: false, ...part });
    const { mode, bots } = this.snapshot();
    const last = mode === "on" ? bots.filter((bot) => bot.mode !== "pilot").length : "off";
    if (last !== lastServerBots.get()) lastServerBots.set(last);
  }

  /** What was known stands for a few tries; where nothing was, the server is out of reach. */
  private takeLoss({ status }: JsonReply): boolean {
    const { mode } = this.snapshot();
    const isAskedTooMuch = status === 429;
    if (isAskedTooMuch && (mode === "on" || mode === "off")) return false;
    this.losses += 1;
    const isPatient = this.losses < MAX_LOSSES;
    void this.pause(isPatient ? RETRY_MS : AWAY_MS);
    const wasOff = mode === "off" || (mode === "checking" && lastServerBots.get() === "off");
    // Without a connection there is no other server either.
    const isOff = wasOff && (status === 0 || isAskedTooMuch);
    if (isOff) this.set({ mode: "off" });
    else this.set({ stale: true, mode: isPatient && mode === "on" ? mode : "unreachable" });
    return isOff;
  }

  /** One pause holds for everyone; at its end the list is asked for again. */
  private pause(durationMs: number): Promise<void> {
    this.retry ??= new Promise((resolve) => setTimeout(resolve, durationMs)).then(() => {
      this.retry = null;
      this.look();
    });
    return this.retry;
  }

  private async readDetail(id: string): Promise<ServerBotDetail> {
    const { writes } = this;
    const reply = await this.send(botPath(id));
    if (!reply.ok) return reply;
    if (this.writes !== writes) return this.readDetail(id);
    const bot = readServerBot(reply.body?.bot);
    if (!bot) return UNAVAILABLE;
    const held = this.snapshot().bots.find((other) => other.id === bot.id);
    if (!sameJson(held, bot)) this.set({ bots: this.withBot(bot) });
    return {
      ok: true,
      bot,
      summary: readSimSummary(reply.body?.summary),
      orders: toRunnerOrders(reply.body?.orders),
    };
  }

  private askAfterFirstRun(bots: ServerBot[]): void {
    const isNew = ({ lastRunAt, status }: ServerBot) =>
      lastRunAt === null && (status === "running" || status === "paused");
    if (this.firstRunTimer !== null || !bots.some(isNew)) return;
    this.firstRunTimer = setTimeout(() => {
      this.firstRunTimer = null;
      void this.refresh();
    }, FIRST_RUN_WAIT_MS);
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
    this.noteWrite({ bots: this.withBot(bot) });
    return { ok: true, bot };
  }

  /** A change without an answer may have been carried out: then the newest list shows it. */
  private async findOut<T extends object>(
    reply: Reply,
    find: (held: ServerBotsState) => T | false | undefined,
  ): Promise<BotsResult<T>> {
    const failure = reply.ok ? UNAVAILABLE : reply;
    if (OUT_OF_DATE.includes(failure.code)) void this.refresh();
    const isKnown = failure.code === "unavailable" && (await this.newestList());
    const held = this.snapshot();
    const found = isKnown && held.mode === "on" && find(held);
    return found ? { ok: true, ...found } : failure;
  }

  private noteWrite(part: Partial<ServerBotsState>): void {
    this.writes += 1;
    this.set(part);
    void this.refresh();
  }

  /** The bots with one replaced where it stands, or put first. */
  private withBot(bot: ServerBot): ServerBot[] {
    const { bots } = this.snapshot();
    return bots.some((other) => other.id === bot.id)
      ? bots.map((other) => (other.id === bot.id ? bot : other))
      : [bot, ...bots];
  }

  private set(part: Partial<ServerBotsState>): void {
    this.state.set({ ...this.snapshot(), ...part });
    raiseAppEvent(BOTS_CHANGED_EVENT);
  }

  private async change(path: string, request: JsonRequest): Promise<Reply> {
    if (this.erasing) return UNAVAILABLE;
    const reply = this.send(path, request);
    this.changes.add(reply);
    await reply;
    this.changes.delete(reply);
    return reply;
  }

  private async send(path: string, request?: JsonRequest): Promise<Reply> {
    const { departures } = this;
    const reply = await this.ask(path, request);
    if (this.departures !== departures) return { ok: false, code: OWNER_CHANGED };
    if (reply.ok) return { ok: true, body: asRecord(reply.body) };
    const message = asText(asRecord(asRecord(reply.body)?.error)?.message);
    return {
      ok: false,
      code: botsErrorCode(reply.body) ?? (reply.status === 404 ? "runner_off" : "unavailable"),
      ...(message !== null && { message }),
    };
  }

  private ask(path: string, request?: JsonRequest): Promise<JsonReply> {
    return requestJson(path, { ...request, fetchImpl: this.fetchImpl, timeoutMs: TIMEOUT_MS });
  }
}

const UNAVAILABLE: BotsFailure = { ok: false, code: "unavailable" };

/** The code of a refusal; a text in its place is none. */
function botsErrorCode(body: unknown): string | null {
  return asText(asRecord(asRecord(body)?.error)?.code);
}

function botPath(id: string): string {
  return `/api/bots/${encodeURIComponent(id)}`;
}

function sameJson(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
