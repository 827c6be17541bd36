/** App-wide events: small signals on the window that tell other screens to read again. */

export function raiseAppEvent(type: string): void {
  try {
    window.dispatchEvent(new Event(type));
  } catch {
    // Whoever changed something has done so already; listeners read again at their next occasion.
  }
}

export function onAppEvent(type: string, listener: () => void): () => void {
  window.addEventListener(type, listener);
  return () => window.removeEventListener(type, listener);
}
