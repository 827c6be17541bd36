import type { EngineId } from "../../bots/catalog";
import type { IconName } from "../../ui/icons/protoIcons";

export const ENGINE_ICON: Record<EngineId, IconName> = {
  grid: "grid",
  dca: "layers",
  trend: "trend",
  breakout: "bolt",
};
