export { KlineChart } from "./KlineChart";
export { useKlineLabels } from "./useKlineLabels";
export type { KlineMemory } from "./useKlineWindow";
