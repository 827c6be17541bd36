import type { SimPosition } from "../../engine/simulation/sumUp";
import { onAppEvent, raiseAppEvent } from "../../platform/appEvents";
import { asList, asNumber, asRecord, readEach } from "../../platform/fields";
import { ACCOUNT_ENTERED_EVENT, ACCOUNT_LEFT_EVENT } from "../../platform/requests/ownerFetch";
import type { JsonReply } from "../../platform/requests/requestJson";
import { createStore } from "../../platform/stores/createStore";
import { storedJson } from "../../platform/stores/storedJson";
import {
  botsErrorCode,
  readServerBot,
  readServerPositions,
  readServerWallet,
  type ServerBot,
  type ServerWallet,
} from "./serverBotRecords";

/** Raised on every write of what the app holds of the bot server. */
export const BOTS_CHANGED_EVENT = "halvoquin:bots";
/** How long to wait before asking again about a bot that the server hasn't run yet. */
export const FIRST_RUN_WAIT_MS = 7000;

const POLL_MS = 30_000;
/** After a lost answer the next question follows soon, until so many in a row were lost. */
const RETRY_MS = 2500;
const MAX_LOSSES = 3;
/** How often a server out of reach is tried. */
const AWAY_MS = 10_000;
const SETTLE_MS = 10_000;

export interface ServerBotsState {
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

/** How many bots the server had when it last answered, or that it was off; null before that. */
export const lastServerBots = storedJson("halvoquin_bot_server_v1", (value) =>
  value === "off" ? value : asNumber(value),
);

export const NOTHING_KEPT = { hidden: false, bots: [], wallet: null, positions: {} };

/** What the bot server last reported, kept current. */
export class ServerBotList {
  private readonly state = createStore<ServerBotsState>({
    mode: "checking",
    stale: false,
    ...NOTHING_KEPT,
  });
  private started = false;
  private running: Promise<boolean> | null = null;
  private waiting: Promise<boolean> | null = null;
  /** Accepted writes; an answer to what was asked before one is out of date. */
  writes = 0;
  /** Changes of owner, and deletions; an answer to what was asked before one is nobody's. */
  departures = 0;
  isErasing = false;
  private firstRunTimer: ReturnType<typeof setTimeout> | null = null;
  /** Answers that were lost one after the other. */
  private losses = 0;
  /** Ends with the pause before the next question. */
  private retry: Promise<void> | null = null;

  constructor(private readonly ask: () => Promise<JsonReply>) {}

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
      this.forget();
      void this.refresh();
    });
    onAppEvent(ACCOUNT_ENTERED_EVENT, () => this.forget());
  }

  /** Drops what belongs to one owner. What the next one has isn't known until the list comes. */
  private forget(): void {
    this.departures += 1;
    this.writes += 1;
    const mode = this.snapshot().mode === "off" ? "off" : "checking";
    this.set({ ...NOTHING_KEPT, mode, stale: false });
  }

  /** The mode, once it is known or has been waited for long enough. Out of reach is no answer. */
  async settled(): Promise<ServerBotsState["mode"]> {
    this.start();
    const isOpen = ["checking", "unreachable"].includes(this.snapshot().mode);
    const isSettled = !isOpen || (await this.newestList());
    const { mode } = this.snapshot();
    // A list that is meant for somebody else says nothing.
    return isSettled || mode === "checking" ? mode : "unreachable";
  }

  /**
   * Asks for the list again and tells whether it came. One load runs and one waits at most; further
   * calls share the latter.
   */
  refresh(): Promise<boolean> {
    if (this.isErasing) return Promise.resolve(false);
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
      if (isHere || this.isErasing || this.losses >= MAX_LOSSES) return isHere;
      // A list that a write has overtaken is followed by the next one at once.
      if (!this.waiting && !this.running) await this.pause(RETRY_MS);
    }
    return false;
  }

  /** Runs a deletion. No list is on its way meanwhile, and nobody goes on by one from before. */
  async whileErasing<T>(erase: () => Promise<T>): Promise<T> {
    this.isErasing = true;
    try {
      await this.running;
      return await erase();
    } finally {
      this.isErasing = false;
      this.departures += 1;
    }
  }

  /** Takes over what a write came to. */
  noteWrite(part: Partial<ServerBotsState>): void {
    this.writes += 1;
    this.set(part);
    void this.refresh();
  }

  set(part: Partial<ServerBotsState>): void {
    this.state.set({ ...this.snapshot(), ...part });
    raiseAppEvent(BOTS_CHANGED_EVENT);
  }

  private async load(): Promise<boolean> {
    const { writes } = this;
    const reply = await this.ask();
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
    // A site that says nothing of a bot server still has none.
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

  private askAfterFirstRun(bots: ServerBot[]): void {
    const isNew = ({ lastRunAt, status }: ServerBot) =>
      lastRunAt === null && (status === "running" || status === "paused");
    if (this.firstRunTimer !== null || !bots.some(isNew)) return;
    this.firstRunTimer = setTimeout(() => {
      this.firstRunTimer = null;
      void this.refresh();
    }, FIRST_RUN_WAIT_MS);
  }
}
