import { asNumber, asPositive, asText } from "../../platform/fields";
import { oneOf, recordReader } from "../../platform/recordReader";
import type { EngineId, EngineParams } from "../catalog";
import { ENGINE_TIMEFRAMES, type EngineTimeframe } from "../engineTimeframe";
import { createSimState, type SimState } from "../state";
import { readSimState } from "./readSimState";
import { SIM_NOTIONAL_USD } from "./simTerms";

const VERSION = 2 as const;

/** A bot as the simulator takes it. */
export interface SimBotInput {
  id: string;
  engine: EngineId;
  symbol: string;
  params: EngineParams;
  investmentUsd: number;
  createdAtMs: number;
  /** The full spread that the bot charges in place of the symbol's own. */
  spread?: number;
}

/** A bot's progress, stored as JSON between runs. */
export interface SimCheckpoint {
  v: typeof VERSION;
  botId: string;
  timeframe: EngineTimeframe;
  inputs: string;
  /** Units of the quote currency for a USD, fixed by the first run. */
  usdToQuote: number;
  state: SimState;
  stopped: boolean;
  /** Open time of the first bar stepped since the bot's creation. */
  firstLiveBar: number | null;
  /** Bars were missing at the start or between two runs. */
  gap: boolean;
}

export function newCheckpoint(
  bot: SimBotInput,
  timeframe: EngineTimeframe,
  usdToQuote: number,
): SimCheckpoint {
  const { engine, params, symbol, spread } = bot;
  const investmentQuote = SIM_NOTIONAL_USD * usdToQuote;
  return {
    v: VERSION,
    botId: bot.id,
    timeframe,
    inputs: simInputsKey(bot),
    usdToQuote,
    state: createSimState({ engine, params, investmentQuote, symbol, spread }),
    stopped: false,
    firstLiveBar: null,
    gap: false,
  };
}

/** Stored progress, or null when any part of it is damaged. */
export const readCheckpoint: (value: unknown) => SimCheckpoint | null = recordReader(
  {
    v: oneOf([VERSION]),
    botId: asText,
    timeframe: oneOf(ENGINE_TIMEFRAMES),
    inputs: asText,
    usdToQuote: asPositive,
    state: readSimState,
    stopped: oneOf([true, false]),
    gap: oneOf([true, false]),
  },
  { firstLiveBar: asNumber },
);

/** The stored progress, when it belongs to the bot as it is now and has got anywhere. */
export function matchingCheckpoint(
  stored: SimCheckpoint | null,
  bot: SimBotInput,
  timeframe: EngineTimeframe,
): SimCheckpoint | null {
  const matches =
    stored?.v === VERSION &&
    stored.botId === bot.id &&
    stored.timeframe === timeframe &&
    stored.inputs === simInputsKey(bot) &&
    (stored.stopped || stored.state.lastBarTime !== null);
  return matches ? stored : null;
}

/** Everything that a bot's simulation depends on, as one text. */
export function simInputsKey({ engine, symbol, createdAtMs, params, spread }: SimBotInput): string {
  const values = Object.keys(params)
    .sort()
    .map((name) => `${name}=${params[name]}`);
  const key = `${engine}|${symbol}|${createdAtMs}|${values.join(",")}`;
  return spread ? `${key}|spread=${spread}` : key;
}
