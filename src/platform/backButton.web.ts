/** In a browser the Escape key stands in for the hardware back button. */
export function onBackButton(listener: () => boolean): () => void {
  const hear = (event: KeyboardEvent) => {
    if (event.key === "Escape") listener();
  };
  window.addEventListener("keyup", hear);
  return () => window.removeEventListener("keyup", hear);
}
