import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { type BarClock, formatBarTime } from "../../market/clock/barTime";
import { pageSheets, RoomFor, useSheet } from "../../ui";

interface CurvesPeriodProps {
  /** From the first bar to the last; null while they are awaited, which takes as much room. */
  period: [first: number, last: number] | null;
  clock?: BarClock;
}

/** What time the curves span, and on which clock. */
export function CurvesPeriod({ period, clock = "utc" }: CurvesPeriodProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const line = ([from, to]: [number, number]) => {
    const date = (time: number) => formatBarTime(time, clock, locale, { dateOnly: true }).text;
    const clockText = t(clock === "broker" ? "backtest.axisServerTime" : "backtest.axisLocalTime");
    const dates = t("strategyFrame.equity.period", { first: date(from), last: date(to) });
    return `${dates} · ${clockText}`;
  };
  return (
    <RoomFor others={<Text style={page.smallPrint}>{line([LONG_DATE, LONG_DATE])}</Text>}>
      <Text testID="strategy-equity-period" style={page.smallPrint}>
        {period && line(period)}
      </Text>
    </RoomFor>
  );
}

/** Written out, it takes as much room as any. */
const LONG_DATE = Date.UTC(2026, 10, 28) / 1000;
