import { Drawing } from "./Drawing";
import { LUCIDE_ICONS } from "./lucideIcons";

interface EngineIconProps {
  /** The engine's, in any letter case. */
  id: string;
  size: number;
  color: string;
}

const GRID = [
  [3, 3],
  [14, 3],
  [14, 14],
  [3, 14],
]
  .map(([x, y]) => `<rect x="${x}" y="${y}" width="7" height="7" rx="1.5"/>`)
  .join("");

const DRAWINGS: Record<string, string> = {
  DCA: LUCIDE_ICONS.Layers,
  TREND: LUCIDE_ICONS.TrendingUp,
  BREAKOUT: LUCIDE_ICONS.Zap,
};

export function EngineIcon({ id, size, color }: EngineIconProps) {
  const drawing = DRAWINGS[id.toUpperCase()] ?? GRID;
  return <Drawing markup={drawing} width={size} color={color} strokeWidth={1.8} />;
}
