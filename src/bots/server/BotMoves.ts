import { siteNow } from "../../market/clock/siteNow";
import { OWNER_CHANGED } from "../../platform/requests/ownerFetch";
import { type BotInstance, type BotMoveResult, type BotsResult, UNAVAILABLE } from "../botRecords";
import { EVENT_FOR } from "../device/botEvents";
import { isOnDevice, loadUserBots } from "../device/deviceBots";
import { forgetMoved } from "../device/forgetMoved";
import { readSimJournal } from "../journal/journal";
import { type BotCreateBody, moveBody } from "./createBody";
import { ensureServerWallet } from "./ensureServerWallet";
import type { BotAction, ServerBots } from "./ServerBots";
import type { ServerBot } from "./serverBotRecords";

/** How long after telling the bot server something of a bot nothing is told again by itself. */
const TELL_AGAIN_MS = 10_000;

/** Takes the device's bots to the bot server. */
export class BotMoves {
  /** Those begun, by the id that the bot has on the device. */
  private readonly moves = new Map<string, Promise<unknown>>();
  /** Bots on the bot server that are being told something, or were just now. */
  private readonly told = new Set<string>();

  constructor(private readonly server: ServerBots) {
    server.subscribe(() => this.takeArrivals());
  }

  /** Ends when a bot's move does; undefined where none was begun. */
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
    return loadUserBots().filter(({ id }) => !this.arrivalOf(id));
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
      const isStillOn = this.server.snapshot().mode === "on";
      const move = isStillOn ? this.server.create(body) : Promise.resolve(UNAVAILABLE);
      this.moves.set(id, move);
      const result = await move;
      results.push(result);
      // The rest isn't meant for whoever comes after a sign-out.
      if (!result.ok && result.code === OWNER_CHANGED) break;
    }
    const failed = results.flatMap((result) => (result.ok ? [] : [result.code]));
    return { moved: results.length - failed.length, failed };
  }

  /**
   * Tells a bot something on the bot server. Once that is accepted, what the device still has of the
   * bot is out of date and goes.
   */
  async act(id: string, action: BotAction): Promise<BotsResult<{ bot: ServerBot }>> {
    this.told.add(id);
    const result = await this.server.action(id, action);
    setTimeout(() => this.told.delete(id), TELL_AGAIN_MS);
    // One that was paused and resumed too often stays as it is there.
    const isOver = result.ok || result.code === "event_limit";
    const ref = this.server.snapshot().bots.find((bot) => bot.id === id)?.clientRef;
    if (isOver && ref && isOnDevice(ref)) forgetMoved(ref, id);
    return result;
  }

  /**
   * Takes the bots off the device that the bot server has, each once it has accepted there what was
   * done with it meanwhile.
   */
  private takeArrivals(): void {
    if (this.server.snapshot().mode !== "on") return;
    for (const here of loadUserBots()) {
      const there = this.arrivalOf(here.id);
      if (!there) continue;
      const news = newsOf(here, there);
      if (!news) forgetMoved(here.id, there.id);
      else if (!this.told.has(there.id)) void this.act(there.id, news);
    }
  }
}

/** What was done with a bot on the device that the bot server hasn't heard of. */
function newsOf(here: BotInstance, { status }: ServerBot): BotAction | null {
  if (status === here.status || status === "stopping" || status === "stopped") return null;
  const last = readSimJournal().find(({ botId }) => botId === here.id)?.kind;
  // One that was paused there, and not resumed here, stays paused.
  const isAsSent = here.status === "running" && last !== "resume" && last !== "start";
  return isAsSent ? null : EVENT_FOR[here.status];
}

function bodyToMove(bot: BotInstance): BotCreateBody | null {
  const move = moveBody(bot, readSimJournal(), siteNow());
  return move.ok ? move.body : null;
}
