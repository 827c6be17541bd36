import { OWNER_CHANGED } from "../../platform/ownerFetch";
import type { BotInstance, BotMoveResult, BotStatus, BotsFailure, BotsResult } from "../botRecords";
import { isOnDevice, readDeviceBots } from "../device/deviceBots";
import { handOverDeviceBot } from "../device/handOverDeviceBot";
import { readSimJournal } from "../notices/journal";
import { type BotCreateBody, moveBody } from "./createBody";
import { ensureServerWallet } from "./ensureServerWallet";
import type { ServerBots } from "./ServerBots";
import type { ServerBot } from "./serverBotRecords";

type Move = Promise<BotsResult<{ bot: ServerBot }>>;

const UNAVAILABLE: BotsFailure = { ok: false, code: "unavailable" };

/** Before the bot server hears again of something that it didn't accept. */
const TELL_AGAIN_MS = 10_000;

/** What brings a bot to a status. */
const ACTION_FOR = { running: "resume", paused: "pause", stopped: "stop" } as const;

type Action = (typeof ACTION_FOR)[BotStatus];

/** Takes the device's bots to the bot server. */
export class BotMoves {
  /** Of bots on their way, or there, by the id that they had on the device. */
  private readonly moves = new Map<string, Move>();
  /** Bots that the bot server is being told something of. */
  private readonly told = new Set<string>();

  constructor(private readonly server: ServerBots) {
    server.subscribe(() => this.takeArrivals());
  }

  /** What comes of a bot's move; nothing for one that none was begun for. */
  moveOf(id: string): Move | undefined {
    return this.moves.get(id);
  }

  /** The device's bots, without those that the bot server has by now. */
  remaining(): BotInstance[] {
    const { bots } = this.server.snapshot();
    return readDeviceBots().filter(({ id }) => !bots.some(({ clientRef }) => clientRef === id));
  }

  /** Those that the bot server can take over. */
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
      const bot = readDeviceBots().find((held) => held.id === id);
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

  private async move(id: string, body: BotCreateBody): Move {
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

  /** What a bot is told there from now on takes the place of what it was told on the device. */
  letGo(serverId: string): void {
    const ref = this.server.snapshot().bots.find(({ id }) => id === serverId)?.clientRef;
    if (ref && isOnDevice(ref)) handOverDeviceBot(ref, serverId);
  }

  /** Takes a bot off the device, once the bot server has accepted what was done with it meanwhile. */
  private arrive(id: string, there: ServerBot): void {
    const here = readDeviceBots().find((bot) => bot.id === id);
    if (!here) return;
    const news = newsOf(here, there);
    if (news) void this.tell(there.id, news);
    else handOverDeviceBot(id, there.id);
  }

  private async tell(id: string, news: Action): Promise<void> {
    if (this.told.has(id)) return;
    this.told.add(id);
    const { ok } = await this.server.action(id, news);
    if (!ok) await new Promise((resolve) => setTimeout(resolve, TELL_AGAIN_MS));
    this.told.delete(id);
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
