export { Candles } from "./Candles";
export { type CandleScale, candleScale } from "./candleScale";
export { KlineChart } from "./KlineChart";
export type { KlineHeaderParts } from "./KlineHeader";
export { useKlineLabels } from "./useKlineLabels";
export type { KlineMemory } from "./useKlineWindow";
