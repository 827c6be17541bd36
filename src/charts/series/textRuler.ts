/** Widths of drawn texts by their probe; bold ones have a probe of their own. */
export type TextWidths = ReadonlyMap<string, number>;

const probeOf = (text: string, isBold = false) => `${isBold ? "b" : "n"}|${text}`;

export const textOf = (probe: string) => ({ text: probe.slice(2), isBold: probe.startsWith("b") });

/** Tells how wide texts are drawn, as far as that is known. */
export interface TextRuler {
  /** 0 for a text that is still to be measured. */
  widthOf(text: string, isBold?: boolean): number;
  /** The probes that were asked for in vain. */
  missing: ReadonlySet<string>;
}

export function createTextRuler(widths: TextWidths): TextRuler {
  const missing = new Set<string>();
  return {
    missing,
    widthOf(text, isBold) {
      const probe = probeOf(text, isBold);
      const width = widths.get(probe);
      if (width === undefined) missing.add(probe);
      return width ?? 0;
    },
  };
}
