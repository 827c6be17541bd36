const listeners = new Set<() => boolean>();

window.addEventListener("keyup", ({ key, target }) => {
  // A phone's button leaves no page while something is typed: it closes the keyboard.
  if (key !== "Escape" || target instanceof HTMLInputElement) return;
  [...listeners].reverse().some((listener) => listener());
});

/** In a browser the Escape key stands in for the hardware back button. The newest listener hears it first. */
export function onBackButton(listener: () => boolean): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
