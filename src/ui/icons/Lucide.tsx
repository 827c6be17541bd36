import { Drawing, type DrawingProps } from "./Drawing";
import { LUCIDE_ICONS, type LucideName } from "./lucideIcons";

interface LucideProps extends Partial<DrawingProps> {
  name: LucideName;
  color: string;
}

/** One of the Lucide icons; an empty box for a name without a drawing. */
export function Lucide({ name, width = 24, strokeWidth = 2, ...look }: LucideProps) {
  const markup = LUCIDE_ICONS[name] ?? "";
  return <Drawing markup={markup} width={width} strokeWidth={strokeWidth} {...look} />;
}
