const listeners = new Set<() => boolean>();

window.addEventListener("keyup", ({ key }) => {
  if (key === "Escape") [...listeners].reverse().some((listener) => listener());
});

/** In a browser the Escape key stands in for the hardware back button. The newest listener hears it first. */
export function onBackButton(listener: () => boolean): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
