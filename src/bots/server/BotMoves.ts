import { OWNER_CHANGED } from "../../platform/ownerFetch";
import type { BotInstance, BotMoveResult, BotStatus, BotsFailure, BotsResult } from "../botRecords";
import { isOnDevice, readDeviceBots } from "../device/deviceBots";
import { handOverDeviceBot } from "../device/handOverDeviceBot";
import { readSimJournal } from "../notices/journal";
import { type BotCreateBody, moveBody } from "./createBody";
import { ensureServerWallet } from "./ensureServerWallet";
import type { ServerBots } from "./ServerBots";
import type { ServerBot } from "./serverBotRecords";

const UNAVAILABLE: BotsFailure = { ok: false, code: "unavailable" };

/** Before the bot server hears again of something that it didn't accept. */
const TELL_AGAIN_MS = 10_000;

/** What brings a bot to a status. */
const ACTION_FOR = { running: "resume", paused: "pause", stopped: "stop" } as const;

type Action = (typeof ACTION_FOR)[BotStatus];

/** Takes the device's bots to the bot server. */
export class BotMoves {
  /** Those begun, by the id that the bot has on the device. */
  private readonly moves = new Map<string, Promise<unknown>>();
  /** Bots that the bot server is being told something of. */
  private readonly told = new Set<string>();

  constructor(private readonly server: ServerBots) {
    server.subscribe(() => this.takeArrivals());
  }

  /** Ends with a bot's move; nothing for one that none was begun for. */
  moveOf(id: string): Promise<unknown> | undefined {
    return this.moves.get(id);
  }

  /** What the bot server has by now in place of a bot of the device. */
  arrivalOf(id: string): ServerBot | undefined {
    const { mode, bots } = this.server.snapshot();
    return mode === "off" ? undefined : bots.find(({ clientRef }) => clientRef === id);
  }

  /** The device's bots that the bot server doesn't have. */
  remaining(): BotInstance[] {
    return readDeviceBots().filter(({ id }) => !this.arrivalOf(id));
  }

  /** Those that it can take over. */
  movable(): BotInstance[] {
    return this.remaining().filter(bodyToMove);
  }

  /** Moves one bot after the other, each as it is by then. */
  async moveAll(): Promise<BotMoveResult> {
    const ids = this.movable().map(({ id }) => id);
    if (ids.length === 0) return { moved: 0, failed: [] };
    const isOn = (await this.server.settled()) === "on";
    const wallet = isOn ? await ensureServerWallet(this.server) : UNAVAILABLE;
    if (!wallet.ok) return { moved: 0, failed: ids.map(() => wallet.code) };

    const results = [];
    for (const id of ids) {
      const bot = this.remaining().find((held) => held.id === id);
      const body = bot && bodyToMove(bot);
      if (!body) continue;
      const move = this.move(id, body);
      this.moves.set(id, move);
      const result = await move;
      results.push(result);
      // The rest isn't meant for whoever comes after a sign-out.
      if (!result.ok && result.code === OWNER_CHANGED) break;
    }
    const failed = results.flatMap((result) => (result.ok ? [] : [result.code]));
    return { moved: results.length - failed.length, failed };
  }

  /** What a bot is told on the bot server takes the place of what it has yet to hear there. */
  async act(id: string, action: Action): Promise<BotsResult<{ bot: ServerBot }>> {
    const result = await this.tell(id, action);
    const ref = result.ok && result.bot.clientRef;
    if (ref && isOnDevice(ref)) handOverDeviceBot(ref, id);
    return result;
  }

  private async move(id: string, body: BotCreateBody): Promise<BotsResult<{ bot: ServerBot }>> {
    if (this.server.snapshot().mode !== "on") return UNAVAILABLE;
    const created = await this.server.create(body);
    if (created.ok) this.arrive(id, created.bot);
    return created;
  }

  /** Ends each move that got no answer in time, once the bot server lists its bot. */
  private takeArrivals(): void {
    for (const bot of this.server.snapshot().bots) {
      if (bot.clientRef) this.arrive(bot.clientRef, bot);
    }
  }

  /** Takes a bot off the device, once the bot server has accepted what was done with it meanwhile. */
  private arrive(id: string, there: ServerBot): void {
    const here = readDeviceBots().find((bot) => bot.id === id);
    if (!here) return;
    const news = newsOf(here, there);
    if (!news) handOverDeviceBot(id, there.id);
    else if (!this.told.has(there.id)) void this.tell(there.id, news);
  }

  private async tell(id: string, action: Action): Promise<BotsResult<{ bot: ServerBot }>> {
    this.told.add(id);
    const result = await this.server.action(id, action);
    if (result.ok) this.told.delete(id);
    else setTimeout(() => this.told.delete(id), TELL_AGAIN_MS);
    return result;
  }
}

/** What was done with a bot on the device that the bot server hasn't heard of. */
function newsOf(here: BotInstance, { status }: ServerBot): Action | null {
  if (status === here.status || status === "stopping" || status === "stopped") return null;
  const last = readSimJournal().find(({ botId }) => botId === here.id)?.kind;
  // One that was paused there, and not resumed here, stays paused.
  const isAsSent = here.status === "running" && last !== "resume" && last !== "start";
  return isAsSent ? null : ACTION_FOR[here.status];
}

function bodyToMove(bot: BotInstance): BotCreateBody | null {
  const move = moveBody(bot, readSimJournal(), Date.now());
  return move.ok ? move.body : null;
}
