import type { PresetReturn } from "./presetReturns";

/** One market's bar between its return and the zero line. */
interface ReturnBar {
  symbol: string;
  value: number;
  x: number;
  y: number;
  width: number;
  height: number;
}

interface ReturnBarsLayout {
  bars: ReturnBar[];
  zeroY: number;
}

/** Lays returns out side by side; the highest and the lowest, or zero, touch the margins. */
export function returnBars(
  points: PresetReturn[],
  width: number,
  height: number,
  pad = 4,
): ReturnBarsLayout {
  const values = points.map((point) => point.totalReturnPct);
  const isFlat = values.every((value) => value === 0);
  const high = isFlat ? 1 : Math.max(0, ...values);
  const low = isFlat ? -1 : Math.min(0, ...values);
  const yOf = (value: number) => pad + ((high - value) / (high - low)) * (height - 2 * pad);
  const slot = (width - 2 * pad) / points.length;
  const barWidth = slot * 0.62;
  const bars = points.map(({ symbol, totalReturnPct: value }, index) => {
    const y = yOf(Math.max(value, 0));
    return {
      symbol,
      value,
      x: pad + index * slot + (slot - barWidth) / 2,
      y,
      width: barWidth,
      height: Math.max(1, yOf(Math.min(value, 0)) - y),
    };
  });
  return { bars, zeroY: yOf(0) };
}
