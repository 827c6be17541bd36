import { OWNER_CHANGED } from "../../platform/ownerFetch";
import type { BotInstance, BotMoveResult, BotsFailure, BotsResult } from "../botRecords";
import { isOnDevice, readDeviceBots } from "../device/deviceBots";
import { handOverDeviceBot } from "../device/handOverDeviceBot";
import { readSimJournal } from "../notices/journal";
import { type BotCreateBody, moveBody } from "./createBody";
import { ensureServerWallet } from "./ensureServerWallet";
import type { ServerBots } from "./ServerBots";
import type { ServerBot } from "./serverBotRecords";

type Move = Promise<BotsResult<{ bot: ServerBot }>>;

const UNAVAILABLE: BotsFailure = { ok: false, code: "unavailable" };

/** Takes the device's bots to the bot server. */
export class BotMoves {
  /** Of bots on their way, or there, by the id that they had on the device. */
  private readonly moves = new Map<string, Move>();

  constructor(private readonly server: ServerBots) {
    server.subscribe(() => this.takeArrivals());
  }

  /** What comes of a bot's move; nothing for one that none was begun for. */
  moveOf(id: string): Move | undefined {
    return this.moves.get(id);
  }

  /** Moves one bot after the other, each as it is by then. */
  async moveAll(): Promise<BotMoveResult> {
    const ids = movableBots().map(({ id }) => id);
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
    if (created.ok) handOverDeviceBot(id, created.bot.id);
    return created;
  }

  /**
   * Ends each move that got no answer in time, once the bot server lists its bot. A bot that was
   * paused or stopped meanwhile doesn't go on there.
   */
  private takeArrivals(): void {
    for (const { id, clientRef, status } of this.server.snapshot().bots) {
      if (!clientRef || !isOnDevice(clientRef)) continue;
      const here = readDeviceBots().find((bot) => bot.id === clientRef);
      if (!handOverDeviceBot(clientRef, id) || status !== "running") continue;
      if (here?.status === "paused") void this.server.action(id, "pause");
      if (here?.status === "stopped") void this.server.action(id, "stop");
    }
  }
}

/** The device's bots that the bot server can take over. */
export function movableBots(): BotInstance[] {
  return readDeviceBots().filter(bodyToMove);
}

function bodyToMove(bot: BotInstance): BotCreateBody | null {
  const move = moveBody(bot, readSimJournal(), Date.now());
  return move.ok ? move.body : null;
}
