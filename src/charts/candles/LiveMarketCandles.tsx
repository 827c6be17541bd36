/*
 * Draws a session's candles in a `KlineChart`, with a footer below for the time of receipt and a
 * button for more bars. No state is kept here: the timeframe, the number of bars asked for and the
 * chart's memory belong to the session, so they outlast this component as long as its owner keeps
 * the session. The button and the chart's `onNeedOlder` both end in the same `loadMore`, which
 * raises the count in the session and so changes what the history hook is asked for.
 */
import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { defaultDecimals } from "../../market/symbols";
import { Btn, figures, text, themed, useSheet } from "../../ui";
import { utcClock } from "../../ui/format";
import { KlineChart, type KlineHeaderParts, useKlineLabels } from "../kline";
import type { CandleSession } from "./useCandleSession";

interface LiveMarketCandlesProps extends KlineHeaderParts {
  session: CandleSession;
  /**
   * Goes on to `KlineChart` untouched through `...chart`, as do `exactHeight` and the parts of the
   * header.
   */
  height: number;
  exactHeight: boolean;
}

/** A session's candle chart, when its bars came in, and a way to more of them. */
export function LiveMarketCandles({ session, ...chart }: LiveMarketCandlesProps) {
  const t = useTranslations("kline");
  const sheet = useSheet(sheets);
  const locale = useLocale();
  const labels = useKlineLabels();
  // `hasMost` turns true when the larger count is asked for, not when its bars arrive, so the
  // button is disabled from the first press on. Further calls of `loadMore` set the same count
  // again and change nothing.
  const { symbol, timeframe, setTimeframe, loadMore, hasMost, memory } = session;
  const { candles, forming, result } = session;
  const { history, status, refreshing, stale, refetch } = result;
  // Taken from the history and not from the quote, so it stays put while the last bar moves with
  // the price. It is undefined until a history is there, which the footer shows as a dash.
  const receivedAt = history?.receivedAtUtc;
  return (
    <View testID="live-market-candles">
      <KlineChart
        {...chart}
        symbol={symbol}
        decimals={defaultDecimals(symbol)}
        candles={candles}
        forming={forming}
        timeframe={timeframe}
        onTimeframeChange={setTimeframe}
        status={status}
        refreshing={refreshing}
        stale={stale}
        onRetry={refetch}
        onNeedOlder={loadMore}
        locale={locale}
        labels={labels}
        memory={memory}
      />
      <View style={sheet.footer}>
        <Text testID="candle-receipt" style={sheet.receipt}>
          {t("receipt")}: {receivedAt ? utcClock(receivedAt, true) : "—"}
        </Text>
        <Btn
          label={t(hasMost ? "maximumRequested" : "loadMore")}
          size={12}
          disabled={hasMost || status === "loading"}
          onPress={loadMore}
          style={sheet.more}
          testID="load-more-candles"
        />
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  footer: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
    marginTop: 4,
    paddingTop: 10,
    borderTopWidth: 1,
    borderColor: c.borderSubtle,
  },
  receipt: { ...text(11, c.textSecondary), ...figures },
  more: { height: 30, paddingHorizontal: 8 },
}));
