/** A reader that reads a stored text anew only when it has changed. Its results are shared. */
export function rememberLast<T>(read: (text: string | null) => T): (text: string | null) => T {
  let last: { text: string | null; value: T } | null = null;
  return (text) => {
    if (last?.text !== text) last = { text, value: read(text) };
    return last.value;
  };
}
