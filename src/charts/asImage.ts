/** What a screen reader is told of a drawing: its name, or nothing at all. */
export function asImage(label: string | undefined) {
  return label === undefined
    ? { "aria-hidden": true }
    : ({ accessible: true, accessibilityRole: "image", accessibilityLabel: label } as const);
}
