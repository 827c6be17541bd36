import { useEffect, useMemo } from "react";
import { useDataValue } from "../data/useData";
import type { EngineTimeframe } from "../engine/engineTimeframe";
import type { PriceBar } from "../market/bars/candle";
import { brokerToUtc } from "../market/clock/brokerClock";
import { LIVE_SOURCE } from "../market/marketState";
import { useStore } from "../platform/stores/createStore";
import { createBarLoader, type LoadedBars } from "./createBarLoader";

/** A market's closed bars, as far as they are loaded. */
export interface PilotBarHistory {
  status: LoadedBars["status"];
  /** Oldest first. */
  bars: PriceBar[];
  /** From the broker's clock. */
  toUtc(brokerSec: number): number;
  /** Asks again at once. */
  reload(): void;
}

export function useMt4Bars(symbol: string, timeframe: EngineTimeframe): PilotBarHistory {
  const loader = useMemo(() => createBarLoader(symbol, timeframe), [symbol, timeframe]);
  const hasBrokerFeed = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  useEffect(() => loader.follow(hasBrokerFeed), [loader, hasBrokerFeed]);
  const { status, bars, offset } = useStore(loader.state);
  const toUtc = (brokerSec: number) => brokerToUtc(brokerSec, offset);
  return { status, bars, toUtc, reload: loader.reload };
}
