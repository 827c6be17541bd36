/** A browser's screen readers follow the keyboard's focus. */
export function readerFocus(view: unknown): void {
  if (view instanceof HTMLElement) view.focus({ preventScroll: true });
}
