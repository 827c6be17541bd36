import type { EngineId } from "../../engine/catalog";
import type { IconName } from "../../ui";

export const ENGINE_ICON: Record<EngineId, IconName> = {
  grid: "grid",
  dca: "layers",
  trend: "trend",
  breakout: "bolt",
};
