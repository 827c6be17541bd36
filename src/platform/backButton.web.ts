const listeners: (() => boolean)[] = [];

/** In a browser the Escape key stands in for the hardware back button. */
export function onBackButton(listener: () => boolean): () => void {
  listeners.unshift(listener);
  return () => {
    listeners.splice(listeners.indexOf(listener), 1);
  };
}

window.addEventListener("keyup", (event) => {
  if (event.key === "Escape") [...listeners].some((listener) => listener());
});
