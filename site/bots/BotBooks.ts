import type { ServerBot, ServerWallet } from "../../src/bots/server/serverBotRecords";
import { SIM_WALLET_MAX } from "../../src/bots/wallet/simWallet";
import type { BotEvent } from "../../src/engine/simulation/botTimeline";
import type { SimCheckpoint } from "../../src/engine/simulation/simCheckpoint";
import type { SimSummary } from "../../src/engine/simulation/simSummary";
import type { CanonicalSymbol } from "../../src/market/symbols";

const MAX_ACTIVE = 20;
const MAX_BOTS = 200;

export interface KeptBot {
  record: ServerBot & { symbol: CanonicalSymbol };
  events: BotEvent[];
  /** Null until the first run. */
  run: { checkpoint: SimCheckpoint; summary: SimSummary } | null;
}

/** What the bot server keeps for one owner. */
export interface BotBook {
  wallet: ServerWallet | null;
  /** Newest first. */
  bots: KeptBot[];
}

/** What the bot server keeps, by owner: a signed-in user's id or a visitor's key. */
export class BotBooks {
  private readonly books = new Map<string, BotBook>();

  of(owner: string): BotBook {
    const book = this.books.get(owner) ?? { wallet: null, bots: [] };
    this.books.set(owner, book);
    return book;
  }

  erase(owner: string): void {
    this.books.delete(owner);
  }

  /** Adds one owner's bots and balance to another's, or says why that can't be. */
  moveOwner(from: string, to: string): "bot_limit" | "wallet_limit" | null {
    const source = this.of(from);
    const target = this.of(to);
    const bots = [...source.bots, ...target.bots];
    if (activeBots(bots).length > MAX_ACTIVE || bots.length > MAX_BOTS) return "bot_limit";
    const wallet = joinWallets(source.wallet, target.wallet);
    if (wallet && wallet.startingBalanceUsd > SIM_WALLET_MAX) return "wallet_limit";
    this.books.set(to, { wallet, bots });
    this.erase(from);
    return null;
  }
}

export function activeBots(bots: KeptBot[]): KeptBot[] {
  return bots.filter((bot) => bot.record.status !== "stopped");
}

export function hasRoom(bots: KeptBot[]): boolean {
  return activeBots(bots).length < MAX_ACTIVE && bots.length < MAX_BOTS;
}

function joinWallets(one: ServerWallet | null, other: ServerWallet | null): ServerWallet | null {
  if (!one || !other) return one ?? other;
  return {
    ...other,
    balanceUsd: one.balanceUsd + other.balanceUsd,
    startingBalanceUsd: one.startingBalanceUsd + other.startingBalanceUsd,
  };
}
