/** What a caller may add to a drawing. */
export interface SvgLook {
  color?: string;
  stroke?: string;
  strokeWidth?: number;
  fill?: string;
  strokeLinecap?: "butt" | "round" | "square";
  strokeLinejoin?: "miter" | "round" | "bevel";
}

/** Adds the attributes that the root tag doesn't hold yet, and puts the colour for "currentColor". */
export function svgMarkup(markup: string, look: SvgLook): string {
  const rootEnd = markup.indexOf(">");
  const root = markup.slice(0, Math.max(rootEnd, 0));
  const added = Object.entries({
    stroke: look.stroke,
    "stroke-width": look.strokeWidth,
    fill: look.fill,
    "stroke-linecap": look.strokeLinecap,
    "stroke-linejoin": look.strokeLinejoin,
  })
    .filter(([name, value]) => value !== undefined && !root.includes(` ${name}=`))
    .map(([name, value]) => ` ${name}="${value}"`);
  const complete = rootEnd < 0 ? markup : root + added.join("") + markup.slice(rootEnd);
  return look.color ? complete.replaceAll("currentColor", look.color) : complete;
}
