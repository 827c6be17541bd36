/** From now to a Wednesday noon, when every market is open. */
export const TO_OPEN_MARKET_MS = Date.UTC(2026, 2, 11, 12) - Date.now();

/** Moves the clock of whoever runs this: the bench with its site, and each page that it opens. */
export function moveClock(byMs: number): void {
  const RealDate = Date;
  globalThis.Date = class extends RealDate {
    constructor(...parts: unknown[]) {
      super(...((parts.length > 0 ? parts : [RealDate.now() + byMs]) as []));
    }
    static override now() {
      return RealDate.now() + byMs;
    }
  } as DateConstructor;
}
