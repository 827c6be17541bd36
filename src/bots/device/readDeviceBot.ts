import { asNumber, asOneOf, asRecord, asSeconds, asText, readEach } from "../../platform/fields";
import { oneOf, recordReader } from "../../platform/recordReader";
import { readParams, readSpread, readTimeText } from "../botFields";
import { type BotInstance, isSimulatedBot, type SimPosition } from "../botRecords";

/** A stored bot; what is malformed in it gets a default, so that its pages can show it. */
export function readDeviceBot(value: unknown): BotInstance | null {
  const bot = asRecord(value);
  if (!bot || !isSimulatedBot(value)) return null;
  const investment = asNumber(bot.investment) ?? 0;
  const pnl = asRecord(bot.simulatedPnl);
  return {
    id: value.id,
    name: asText(bot.name) ?? "",
    strategyId: value.strategyId,
    symbol: asText(bot.symbol) ?? "",
    presetId: asText(bot.presetId) ?? "custom",
    params: readParams(bot.params),
    investment,
    allocatedCapital: investment,
    status: asOneOf(bot.status, ["running", "paused", "stopped"]) ?? "running",
    createdAt: readTimeText(bot.createdAt),
    riskLabel: asOneOf(bot.riskLabel, ["low", "medium", "high"]) ?? "medium",
    styleLabel: asOneOf(bot.styleLabel, ["range", "accumulate", "trend", "momentum"]) ?? "range",
    highDrawdown: bot.highDrawdown === true,
    simulatedPnl: { absolute: asNumber(pnl?.absolute) ?? 0, percent: asNumber(pnl?.percent) ?? 0 },
    spread: readSpread(bot.spread),
    simulatedPositions: readEach(bot.simulatedPositions, readPosition),
  };
}

const readPosition: (value: unknown) => SimPosition | null = recordReader({
  id: (value) => asNumber(value) ?? asText(value),
  direction: oneOf(["long", "short"]),
  qty: asNumber,
  entryPrice: asNumber,
  markPrice: asNumber,
  pnlUsd: asNumber,
  openedUtc: asSeconds,
});
