const listeners = new Set<() => void>();

/** Remounts the providers and screens. Storage, history and module stores stay. */
export function restartApp(): void {
  for (const listener of [...listeners]) listener();
}

export function onRestart(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
