import { Drawing, type DrawingProps } from "./Drawing";
import { type IconName, PROTO_ICONS } from "./protoIcons";

interface IconProps extends Partial<DrawingProps> {
  name: IconName;
  color: string;
}

/** One of the app's own icons; the grid for a name without a drawing. */
export function Icon({ name, width = 19, strokeWidth = 1.65, ...look }: IconProps) {
  const markup = PROTO_ICONS[name] ?? PROTO_ICONS.grid;
  return <Drawing markup={markup} width={width} strokeWidth={strokeWidth} {...look} />;
}
