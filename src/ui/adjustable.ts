import { type AccessibilityActionEvent, AccessibilityInfo, type ViewProps } from "react-native";

const ARROWS: Partial<Record<string, 1 | -1>> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
};

/**
 * Lets a screen reader's actions and the arrow keys change a view's value. `step` goes a step on or
 * back and tells what is said of the new value.
 */
export function adjustable(step: (by: 1 | -1) => string) {
  // A browser says by itself that the value is another one.
  const go = (by: 1 | -1) => AccessibilityInfo.announceForAccessibility(step(by));
  const onKeyDown = (event: { key: string; preventDefault(): void }) => {
    const by = ARROWS[event.key];
    if (!by) return;
    event.preventDefault();
    go(by);
  };
  return {
    accessible: true,
    accessibilityRole: "adjustable",
    accessibilityActions: [{ name: "increment" }, { name: "decrement" }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      go(nativeEvent.actionName === "increment" ? 1 : -1),
    tabIndex: 0,
    // The toolkit's types don't know it yet.
    ...({ onKeyDown } as ViewProps),
  } as const;
}
