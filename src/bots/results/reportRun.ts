import type { SimSummary } from "../../engine/simulation/simSummary";
import type { BotInstance } from "../botRecords";
import { announceFills } from "../notices/fillNotices";
import type { RunProvider } from "./botSimulationState";

/** Tells what a bot's run came to: new fills become notices, the result goes to the provider. */
export function reportRun(
  { id, symbol }: BotInstance,
  summary: SimSummary,
  provider: RunProvider,
): void {
  announceFills(id, symbol, summary.fills);
  provider.recordSimulation(id, {
    absolute: summary.cumulativeUsd,
    percent: summary.cumulativePct,
    positions: summary.positions,
    isLive: summary.markFromQuote,
  });
}
