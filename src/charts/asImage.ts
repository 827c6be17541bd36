/** What a screen reader is told of a drawing: its name, where it has one. */
export function asImage(label: string | undefined) {
  return label === undefined
    ? {}
    : ({ accessible: true, accessibilityRole: "image", accessibilityLabel: label } as const);
}
