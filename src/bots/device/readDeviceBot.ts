import { ENGINE_IDS } from "../../engine/catalog";
import { asFlag, asNumber, asSeconds, asText } from "../../platform/fields";
import { listOf, oneOf, orElse, recordReader, tolerantReader } from "../../platform/recordReader";
import { inAnyCase } from "../../platform/router/linkQuery";
import { readParams, readSpread, readTimeText } from "../botFields";
import type { BotInstance } from "../botRecords";

/** A stored bot; what is malformed in it gets a default, so that its pages can show it. */
export function readDeviceBot(value: unknown): BotInstance | null {
  const bot = readFields(value);
  return bot && { ...bot, allocatedCapital: bot.investment };
}

const readPosition = recordReader({
  id: (value) => asNumber(value) ?? asText(value),
  direction: oneOf(["long", "short"]),
  qty: asNumber,
  entryPrice: asNumber,
  markPrice: asNumber,
  pnlUsd: asNumber,
  openedUtc: asSeconds,
});

const readFields = recordReader(
  {
    id: (value) => (asText(value)?.startsWith("bot_") ? asText(value) : null),
    name: orElse(asText, ""),
    strategyId: (value) => inAnyCase(asText(value), ENGINE_IDS),
    symbol: orElse(asText, ""),
    presetId: orElse(asText, "custom"),
    params: readParams,
    investment: orElse(asNumber, 0),
    status: orElse(oneOf(["running", "paused", "stopped"]), "running"),
    createdAt: readTimeText,
    riskLabel: orElse(oneOf(["low", "medium", "high"]), "medium"),
    styleLabel: orElse(oneOf(["range", "accumulate", "trend", "momentum"]), "range"),
    highDrawdown: asFlag,
    simulatedPnl: tolerantReader({ absolute: orElse(asNumber, 0), percent: orElse(asNumber, 0) }),
    simulatedPositions: orElse(listOf(readPosition), []),
  },
  { spread: readSpread },
);
