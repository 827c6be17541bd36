/** Whether a moment lies at most so many milliseconds back; one ahead of a clock that was set back doesn't. */
export function isRecent(atMs: number, withinMs: number): boolean {
  const ageMs = Date.now() - atMs;
  return ageMs >= 0 && ageMs <= withinMs;
}
