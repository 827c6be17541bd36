type Figures = readonly (number | null)[];

export function present(figures: Figures): number[] {
  return figures.filter((figure) => figure !== null);
}

/** The middle of the figures that there are, or between the two middle ones; null without any. */
export function median(figures: Figures): number | null {
  const sorted = present(figures).sort((a, b) => a - b);
  const upper = sorted[Math.floor(sorted.length / 2)];
  const lower = sorted[Math.ceil(sorted.length / 2) - 1];
  return upper === undefined || lower === undefined ? null : (lower + upper) / 2;
}

/** Of any number of figures: a long run has more trades than `Math.max` can take. */
export function largest(figures: Figures): number | null {
  return present(figures).reduce<number | null>(
    (most, figure) => (most !== null && most >= figure ? most : figure),
    null,
  );
}
