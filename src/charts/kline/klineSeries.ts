import type { Candle } from "../../market/bars/candle";

/** The bars that a chart shows. */
export interface KlineSeries {
  bars: readonly Candle[];
  /** The last bar is the one that still forms. */
  forming: boolean;
  /** The closed bars were sound; otherwise none is shown. */
  accepted: boolean;
}

export function klineSeries(closed: readonly Candle[], forming: Candle | null): KlineSeries {
  if (!validSeries(closed)) return { bars: [], forming: false, accepted: false };
  const last = closed.at(-1);
  const joins = last !== undefined && forming !== null && validSeries([last, forming]);
  return { bars: joins ? [...closed, forming] : closed, forming: joins, accepted: true };
}

/** Whether every bar holds together and is newer than the one before it. */
function validSeries(bars: readonly Candle[]): boolean {
  return bars.every((bar, index) => isSound(bar) && bar.time > (bars[index - 1]?.time ?? 0));
}

function isSound({ time, open, high, low, close, volume }: Candle): boolean {
  return (
    [time, open, high, low, close, volume].every(Number.isFinite) &&
    low > 0 &&
    volume >= 0 &&
    low <= Math.min(open, close) &&
    high >= Math.max(open, close)
  );
}
