import { type BotInstance, isOnAccount } from "../../bots/botRecords";
import type { SimSummary } from "../../engine/simulation/simSummary";
import type { FeedState } from "../../market/marketState";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import type { Locale, Translate } from "../../messages/catalogs";
import { formatDecimals, utcClock } from "../../ui/format";
import { type NoteWords, ordersLine, positionsLine, rangeLine, readingLines } from "./noteLines";

export interface AssistantInput {
  bot: BotInstance;
  /** Null while there are no figures. */
  summary: SimSummary | null;
  market: {
    /** Prices come from the broker's feed; those of another say nothing about the market. */
    isLive: boolean;
    state: FeedState;
    bid: number | null;
    quoteStale: boolean;
    regime: SymbolRegimeState;
  };
  decimals: number;
}

/** Where a bot stands in its market, in a few plain sentences. It gives no advice. */
interface AssistantNote {
  chip: { text: string; tone: "ok" | "warn" | "muted" };
  headline: string;
  lines: string[];
}

export function buildAssistantNote(
  { bot, summary, market, decimals }: AssistantInput,
  t: Translate,
  locale: Locale,
): AssistantNote {
  const { isLive, state, regime } = market;
  const words: NoteWords = {
    t,
    locale,
    say: (name, values) => t(`botDetail.assistant.${name}`, values),
    price: (price) => formatDecimals(price, locale, decimals),
  };
  const { say } = words;
  const reading = isLive && regime.status === "ready" ? regime : null;
  const price = isLive ? (positive(market.bid) ?? positive(summary?.markPrice)) : null;
  const range = bot.strategyId === "grid" ? readRange(summary?.gridRange) : null;

  function chip(): AssistantNote["chip"] {
    if (!isLive) return { tone: "muted", text: say("chipNoData") };
    if (state === "market_closed") return { tone: "muted", text: say("chipClosed") };
    if (regime.status === "loading") return { tone: "muted", text: say("chipLoading") };
    if (!reading) return { tone: "muted", text: say(price ? "chipNoReading" : "chipNoData") };
    const { stale, computedAtUtc } = reading.entry;
    if (market.quoteStale || state === "stale" || state === "offline") {
      return { tone: "warn", text: say("chipDelayed") };
    }
    if (stale || reading.failed || !positive(computedAtUtc)) {
      return { tone: "warn", text: say("chipStale") };
    }
    return { tone: "ok", text: say("chipUpdated", { time: utcClock(computedAtUtc ?? 0) }) };
  }

  function headline(): string {
    if (bot.status === "stopped" || summary?.stopped) return say("headStopped");
    if (summary?.waiting) return say("headWaiting");
    if (!isLive) return say("headNoData");
    if (range && price && price > range.upper) return say("headAboveRange");
    if (range && price && price < range.lower) return say("headBelowRange");
    if (reading) return say("headRegime", { regime: t(`marketEnv.${reading.entry.regime}`) });
    if (regime.status === "loading") return say("headLoading");
    return say(price ? "headNoReading" : "headNoData");
  }

  const lines = [
    ...(reading ? readingLines(words, reading.entry, bot.strategyId) : []),
    range && rangeLine(words, range, price),
    price && ordersLine(words, summary?.orders ?? [], price),
    // The orders of a bot on a trading account are no simulation.
    summary && !isOnAccount(bot) && positionsLine(words, summary.positions),
  ];
  return {
    chip: chip(),
    headline: headline(),
    lines: lines.filter((line) => typeof line === "string"),
  };
}

function positive(value: number | null | undefined): number | null {
  return value && value > 0 ? value : null;
}

function readRange(range: SimSummary["gridRange"] | undefined) {
  const [lower, upper] = range ?? [0, 0];
  return lower > 0 && upper > lower ? { lower, upper } : null;
}
