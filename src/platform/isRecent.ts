/**
 * Whether something happened at most so many milliseconds ago. What seems to be still to come happened
 * before the clock was set back, and nobody knows when.
 */
export function isRecent(atMs: number, withinMs: number): boolean {
  const ageMs = Date.now() - atMs;
  return ageMs >= 0 && ageMs <= withinMs;
}
