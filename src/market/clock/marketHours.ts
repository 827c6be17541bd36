import { nyParts, nyWallTimeToUtc } from "./newYorkClock";

const WEEK_CLOSE_HOUR_NY = 17;
const FX_REOPEN_HOUR_NY = 17;
const METALS_REOPEN_HOUR_NY = 18;
const BREAK_START_HOUR_NY = 17;
const BREAK_END_HOUR_NY = 18;

/** A pause in trading, UTC milliseconds. */
interface MarketRest {
  startMs: number;
  endMs: number;
}

/** A weekend's close and its reopenings, UTC milliseconds. */
interface WeekendWindow {
  closeMs: number;
  fxReopenMs: number;
  metalsReopenMs: number;
}

/** The hour that gold and oil rest from Monday to Thursday. */
export function currentOrNextDailyBreak(nowMs: number): MarketRest {
  const { y, m, d, dow } = nyParts(nowMs);
  for (let ahead = 0; ; ahead += 1) {
    const weekday = (dow + ahead) % 7;
    if (weekday < 1 || weekday > 4) continue;
    const endMs = nyWallTimeToUtc(y, m, d + ahead, BREAK_END_HOUR_NY);
    if (nowMs >= endMs) continue;
    return { startMs: nyWallTimeToUtc(y, m, d + ahead, BREAK_START_HOUR_NY), endMs };
  }
}

/** The pause that trading in a symbol is in; null while it goes on. */
export function restAt(symbol: string, nowMs: number): MarketRest | null {
  const restsDaily = symbol === "XAUUSD" || symbol === "USOIL";
  const { closeMs, fxReopenMs, metalsReopenMs } = currentOrNextWeekend(nowMs);
  const weekend = { startMs: closeMs, endMs: restsDaily ? metalsReopenMs : fxReopenMs };
  const rests = restsDaily ? [weekend, currentOrNextDailyBreak(nowMs)] : [weekend];
  return rests.find(({ startMs, endMs }) => nowMs >= startMs && nowMs < endMs) ?? null;
}

export function currentOrNextWeekend(nowMs: number): WeekendWindow {
  const { y, m, d, dow } = nyParts(nowMs);
  const friday = dow === 0 ? d - 2 : d + 5 - dow;
  const weekend = weekendFrom(y, m, friday);
  return nowMs < weekend.metalsReopenMs ? weekend : weekendFrom(y, m, friday + 7);
}

function weekendFrom(year: number, month: number, friday: number): WeekendWindow {
  return {
    closeMs: nyWallTimeToUtc(year, month, friday, WEEK_CLOSE_HOUR_NY),
    fxReopenMs: nyWallTimeToUtc(year, month, friday + 2, FX_REOPEN_HOUR_NY),
    metalsReopenMs: nyWallTimeToUtc(year, month, friday + 2, METALS_REOPEN_HOUR_NY),
  };
}
