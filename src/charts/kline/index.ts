export { candleAxisWidth } from "./AxisText";
export { CandleAxes } from "./CandleAxes";
export { Candles } from "./Candles";
export { type CandleScale, candleScale } from "./candleScale";
export { TIME_AXIS } from "./KlineAxes";
export { KlineChart } from "./KlineChart";
export type { KlineHeaderParts } from "./KlineHeader";
export { useKlineLabels } from "./useKlineLabels";
export type { KlineMemory } from "./useKlineWindow";
