export { formatBrokerCandleTime } from "./formatBrokerCandleTime";
export { KlineChart } from "./KlineChart";
export { MARKET_TIMEFRAMES } from "./KlineToolbar";
export { validSeries } from "./klineSeries";
export { useKlineLabels } from "./useKlineLabels";
export type { KlineMemory } from "./useKlineWindow";
