/**
 * Copies the Lucide icons that the app draws out of the published set, which is far too large to
 * bundle. After changing the list: npx tsx src/ui/icons/copyLucide.ts
 */
import { writeFileSync } from "node:fs";
import { join } from "node:path";
import * as lucide from "lucide-static";

const NAMES = [
  "AlertTriangle",
  "ArrowLeft",
  "ArrowRight",
  "Bell",
  "Bot",
  "Boxes",
  "Briefcase",
  "Calendar",
  "Check",
  "ChevronDown",
  "ChevronLeft",
  "ChevronRight",
  "ChevronsRight",
  "Crosshair",
  "Download",
  "Ellipsis",
  "Globe",
  "HelpCircle",
  "KeyRound",
  "Layers",
  "LayoutGrid",
  "LineChart",
  "Lock",
  "LogOut",
  "Minus",
  "Moon",
  "Play",
  "Plus",
  "PlusCircle",
  "RefreshCw",
  "ScrollText",
  "Search",
  "Server",
  "Settings",
  "Settings2",
  "Shield",
  "ShieldAlert",
  "ShieldCheck",
  "SlidersHorizontal",
  "Star",
  "Sun",
  "Trash2",
  "TrendingUp",
  "Trophy",
  "Upload",
  "Wallet",
  "X",
  "Zap",
] as const;

const published = { ...lucide };

const drawings = NAMES.map((name) => {
  const inner = published[name].replace(/^\s*<svg[^>]*>|<\/svg>\s*$/g, "").replace(/\n\s*/g, "");
  return `  ${name}: '${inner.replaceAll(" />", "/>")}',`;
});

const file = `// Made by copyLucide.ts from the Lucide icon set, ISC License, © Lucide Icons and Contributors.
// biome-ignore-all format: one drawing a line

export const LUCIDE_ICONS = {
${drawings.join("\n")}
};

export type LucideName = keyof typeof LUCIDE_ICONS;
`;

writeFileSync(join(import.meta.dirname, "lucideIcons.ts"), file);
