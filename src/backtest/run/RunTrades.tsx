import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { formatBarTime } from "../../market/clock/barTime";
import {
  AutoTable,
  dayAboveTime,
  pageSheets,
  returnTone,
  TableText,
  useSheet,
  useTokens,
} from "../../ui";
import { pct } from "../figureTexts";
import type { BacktestResult } from "./backtestResult";
import { formatTradePrice } from "./runFigures";

interface RunTradesProps {
  result: BacktestResult;
  /** How many of the latest trades are listed. */
  most: number;
  /** For a list that is a part of the page by itself: its heads name the clock, and it scrolls. */
  long?: boolean;
  testID?: string;
}

/** A backtest's latest trades, the newest first. */
export function RunTrades({ result, most, long = false, testID }: RunTradesProps) {
  const t = useTranslations("backtest");
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  const { symbol, clock } = result;
  const trades = result.trades.slice(-most).reverse();
  if (trades.length === 0) return <Text style={page.note}>{t("tradesNone")}</Text>;

  const time = (key: string, seconds: number | null) => (
    <TableText key={key} numberOfLines={2}>
      {dayAboveTime(formatBarTime(seconds, clock, locale).text)}
    </TableText>
  );
  const price = (value: number | null) => formatTradePrice(value, symbol, locale);
  const clockNote = long && clock === "broker" ? ` (${t("serverTime")})` : "";
  return (
    <AutoTable
      testID={testID}
      // What each trade came to.
      pinned={[5]}
      maxHeight={long ? 420 : undefined}
      columns={[
        { head: t("colSide") },
        { head: t("colOpened") + clockNote },
        { head: t("colClosed") + clockNote },
        { head: t("colEntry"), right: true },
        { head: t("colExit"), right: true },
        { head: t("colTradeReturn"), right: true },
      ]}
      rows={trades.map((trade, at) => ({
        key: `${trade.opened}-${at}`,
        cells: [
          t(trade.side === "short" ? "sideShort" : "sideLong"),
          time("opened", trade.opened),
          trade.stillOpen ? t("stillOpen") : time("closed", trade.closed),
          price(trade.entry),
          price(trade.exit),
          <TableText
            key="return"
            tone={long ? undefined : tokens[returnTone(trade.returnPct, "textPrimary")]}
          >
            {pct(trade.returnPct)}
          </TableText>,
        ],
      }))}
    />
  );
}
