/** The held value while the next one says the same, so that its readers see no change. */
export function keepEqual<T>(held: T, next: T): T {
  return isEqual(held, next) ? held : next;
}

function isEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== "object" || typeof b !== "object" || !a || !b) return false;
  const fields = Object.entries(a);
  const others = b as Record<string, unknown>;
  return (
    fields.length === Object.keys(b).length &&
    fields.every(([name, value]) => isEqual(value, others[name]))
  );
}
