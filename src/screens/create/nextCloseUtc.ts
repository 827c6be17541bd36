import type { EngineTimeframe } from "../../engine/engineTimeframe";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import { mt4OffsetSec } from "../../market/clock/brokerClock";

/** When the bar that forms at a UTC second will close; bars start at midnight of the broker's clock. */
export function nextCloseUtc(timeframe: EngineTimeframe, utcSec: number): number {
  const offset = mt4OffsetSec(utcSec);
  const span = BAR_SECONDS[timeframe];
  return (Math.floor((utcSec + offset) / span) + 1) * span - offset;
}
