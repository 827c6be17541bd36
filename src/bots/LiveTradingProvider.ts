import { presetsFor, RISK_BANDS, STRATEGIES, strategyCatalog } from "../engine/catalog";
import type { BotEvent } from "../engine/simulation/botTimeline";
import type { SimSummary } from "../engine/simulation/simSummary";
import { siteNow } from "../market/clock/siteNow";
import { roundTo } from "../platform/roundTo";
import {
  type BotInstance,
  type BotMoveResult,
  type BotPosition,
  type BotsFailure,
  type BotsResult,
  type BotsServiceStatus,
  type CreateBotInput,
  isOnAccount,
  isServerBotId,
  type RunnerOrder,
  type SimBalance,
  type SimulationRecord,
  UNAVAILABLE,
} from "./botRecords";
import { STATUS_AFTER } from "./device/botEvents";
import {
  createInBrowser,
  loadUserBots,
  recordDeviceRun,
  setDeviceBotStatus,
} from "./device/deviceBots";
import { appendSimEvent } from "./journal/journal";
import { botPositions, type OpenPosition, openPositions } from "./results/botPositions";
import { runResults } from "./results/runResults";
import { BotMoves } from "./server/BotMoves";
import { createBody, newClientRef } from "./server/createBody";
import { ensureServerWallet } from "./server/ensureServerWallet";
import { lastServerBots } from "./server/ServerBotList";
import { ServerBots } from "./server/ServerBots";
import { type ServerBot, serverBotInstance } from "./server/serverBotRecords";
import { formatWalletAmount, SIM_WALLET_CURRENCY, simWallet } from "./wallet/simWallet";

type BotResult = BotsResult<{ bot: BotInstance }>;

export type BotDetail = BotsResult<{
  bot: BotInstance;
  summary: SimSummary | null;
  orders: RunnerOrder[] | null;
}>;

/** The bot server's modes as screens name them. */
const SERVICE_MODES = {
  checking: "checking",
  on: "server",
  off: "browser",
  unreachable: "unreachable",
} as const;

/** The bots of this device and those of the bot server, behind one set of operations. */
export class LiveTradingProvider {
  private readonly creations = new Map<string, Promise<BotResult>>();
  /** What is being done to bots, by bot and the status that it leads to. */
  private readonly actions = new Map<string, Promise<BotResult>>();
  private readonly moves: BotMoves;

  constructor(
    private readonly priceNow: (symbol: string) => number | null = () => null,
    private readonly server = new ServerBots(),
  ) {
    this.moves = new BotMoves(server);
  }

  readonly getStrategies = () => STRATEGIES;
  readonly getPresets = presetsFor;
  readonly getStrategyCatalog = strategyCatalog;
  readonly getRiskBands = () => ({ ...RISK_BANDS });

  getSimBalance(): SimBalance | null {
    const mode = this.mode();
    if (mode === "checking" || mode === "unreachable") return null;
    const { wallet } = this.server.snapshot();
    if (mode === "server" && wallet) return simBalance(wallet.balanceUsd, wallet.currency);
    const own = simWallet.get();
    return own && simBalance(own.startingBalance, SIM_WALLET_CURRENCY);
  }

  getBots(): BotInstance[] {
    const mode = this.mode();
    if (!this.hasServer()) return loadUserBots();
    const here = this.moves.remaining().map((bot) => ({ ...bot, runsOn: "browser" as const }));
    if (mode !== "server") return here;
    const there = this.server.snapshot().bots.filter((bot) => bot.mode !== "pilot");
    return [...there.map((bot) => this.toInstance(bot)), ...here];
  }

  /** The practice runs that the bot server carries on. */
  getPilotRuns(): BotInstance[] {
    if (this.mode() !== "server") return [];
    return this.server
      .snapshot()
      .bots.filter((bot) => bot.mode === "pilot" && bot.status !== "stopped")
      .map((bot) => serverBotInstance(bot, []));
  }

  getBot(id: string): BotInstance | undefined {
    return this.getBots().find((bot) => bot.id === id);
  }

  /** Every confirmation of one form carries the same reference and gets the same bot. */
  async createBot(input: CreateBotInput): Promise<BotResult> {
    const { clientRef = newClientRef() } = input;
    const creation = this.creations.get(clientRef) ?? this.create({ ...input, clientRef });
    this.creations.set(clientRef, creation);
    const result = await creation;
    // The bot server itself knows a reference again, unless that bot was deleted or another user's.
    if (!result.ok || isServerBotId(result.bot.id)) this.creations.delete(clientRef);
    return result;
  }

  /** Keeps what a run of a bot's simulation came to. */
  recordSimulation(id: string, run: SimulationRecord): void {
    const { absolute, percent, positions, isLive } = run;
    if (!Number.isFinite(absolute) || !Number.isFinite(percent)) return;
    const simulatedPnl = { absolute: roundTo(absolute, 2), percent: roundTo(percent, 2) };
    const simulatedPositions = positions.filter(({ qty, markPrice, pnlUsd }) =>
      [qty, markPrice, pnlUsd].every(Number.isFinite),
    );
    if (isServerBotId(id)) this.server.noteRun(id, simulatedPnl, simulatedPositions);
    else recordDeviceRun(id, { simulatedPnl, simulatedPositions, isLive });
  }

  startBot(id: string): Promise<BotResult> {
    return this.act(id, "start");
  }

  pauseBot(id: string): Promise<BotResult> {
    return this.act(id, "pause");
  }

  resumeBot(id: string): Promise<BotResult> {
    return this.act(id, "resume");
  }

  stopBot(id: string): Promise<BotResult> {
    return this.act(id, "stop");
  }

  getBotsService(): BotsServiceStatus {
    const mode = this.mode();
    const { wallet, hidden, stale } = this.server.snapshot();
    const isOn = mode === "server";
    const last = lastServerBots.get();
    return {
      mode,
      wallet: isOn ? wallet : null,
      movable: this.hasServer() && mode !== "unreachable" ? this.moves.movable().length : 0,
      awaitedBots: mode === "checking" && typeof last === "number" ? last : 0,
      hiddenServerBots: mode === "browser" && hidden,
      stale: isOn && stale,
    };
  }

  subscribeBots(listener: () => void): () => void {
    return this.server.subscribe(listener);
  }

  async fetchBotDetail(id: string): Promise<BotDetail> {
    if (!isServerBotId(id)) return failure("not_found");
    const detail = await this.server.detail(id);
    return detail.ok ? { ...detail, bot: this.toInstance(detail.bot) } : detail;
  }

  async setServerWallet(startingBalanceUsd: number): Promise<BotsResult> {
    if ((await this.server.settled()) !== "on") return UNAVAILABLE;
    const result = await this.server.setWallet(startingBalanceUsd);
    return result.ok ? OK : result;
  }

  moveBrowserBots(): Promise<BotMoveResult> {
    return this.moves.moveAll();
  }

  exportServerData(): Promise<BotsResult<{ data: unknown }>> {
    return this.server.exportAll();
  }

  async refreshServerBots(): Promise<void> {
    await this.server.refresh();
  }

  eraseServerData(): Promise<BotsResult> {
    // Whoever deletes everything deletes the device's bots next: no form leads to them any more.
    this.creations.clear();
    return this.server.eraseAll();
  }

  getBotPositions(id: string): BotPosition[] {
    const bot = this.getBot(id);
    return bot ? withAge(botPositions(bot)) : [];
  }

  getAllPositions(): BotPosition[] {
    return withAge(openPositions(this.getBots(), runResults.get()));
  }

  private mode(): BotsServiceStatus["mode"] {
    this.server.start();
    return SERVICE_MODES[this.server.snapshot().mode];
  }

  /** Whether there is a bot server, or was one the last time as long as nothing else is known. */
  private hasServer(): boolean {
    const mode = this.mode();
    return mode === "checking" ? typeof lastServerBots.get() === "number" : mode !== "browser";
  }

  private toInstance(bot: ServerBot): BotInstance {
    const { positions } = this.server.snapshot();
    return serverBotInstance(bot, presetsFor(bot.engine), positions[bot.id]);
  }

  private async create(input: CreateBotInput): Promise<BotResult> {
    const result = await this.createWhereBotsLive(input);
    if (result.ok) {
      const { id, createdAt, investment, params } = result.bot;
      appendSimEvent({
        id: `create:${id}`,
        botId: id,
        kind: "create",
        atUtc: Date.parse(createdAt) || siteNow(),
        ...(isOnAccount(result.bot) ? { onAccount: true } : { amount: investment }),
        params,
      });
    }
    return result;
  }

  private async createWhereBotsLive(input: CreateBotInput): Promise<BotResult> {
    const mode = await this.server.settled();
    if (mode === "off") return input.account ? failure("accounts_off") : createInBrowser(input);
    if (mode !== "on") return UNAVAILABLE;
    const wallet = input.account ? OK : await ensureServerWallet(this.server);
    if (!wallet.ok) return wallet;
    const created = await this.server.create(createBody(input));
    return created.ok ? { ok: true, bot: this.toInstance(created.bot) } : created;
  }

  /** A second press, wherever it comes from, gets the answer to the first. */
  private act(id: string, action: BotEvent["kind"]): Promise<BotResult> {
    const wish = `${id} ${STATUS_AFTER[action]}`;
    const result =
      this.actions.get(wish) ?? this.carryOut(id, action).finally(() => this.actions.delete(wish));
    this.actions.set(wish, result);
    return result;
  }

  private async carryOut(id: string, action: BotEvent["kind"]): Promise<BotResult> {
    await this.moves.moveOf(id);
    const moved = this.moves.arrivalOf(id);
    if (moved) return this.act(moved.id, action);
    const result = isServerBotId(id)
      ? await this.actOnServer(id, action)
      : setDeviceBotStatus(id, STATUS_AFTER[action]);
    if (result.ok) {
      const atUtc = siteNow();
      appendSimEvent({
        id: `${action}:${id}:${atUtc}`,
        botId: id,
        kind: action,
        atUtc,
        price: action === "stop" ? (this.priceNow(result.bot.symbol) ?? undefined) : undefined,
        onAccount: isOnAccount(result.bot) || undefined,
      });
    }
    return result;
  }

  private async actOnServer(id: string, action: BotEvent["kind"]): Promise<BotResult> {
    const result = await this.moves.act(id, action === "start" ? "resume" : action);
    return result.ok ? { ok: true, bot: this.toInstance(result.bot) } : result;
  }
}

const OK = { ok: true } as const;

function failure(code: string): BotsFailure {
  return { ok: false, code };
}

function withAge(positions: OpenPosition[]): BotPosition[] {
  const now = Math.floor(siteNow() / 1000);
  return positions.map((position) => ({
    ...position,
    openedAtSeconds: Math.max(0, now - position.openedUtc),
  }));
}

function simBalance(balance: number, currency: string): SimBalance {
  return { balance, currency, formattedBalance: formatWalletAmount(balance) };
}
