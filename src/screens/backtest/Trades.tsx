import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { BacktestResult } from "../../backtest/run/backtestResult";
import { RunTrades } from "../../backtest/run/RunTrades";
import { tradesShowing } from "../../backtest/run/runTexts";
import { Card, pageSheets, useSheet } from "../../ui";

const LISTED = 50;

/** The latest trades of the backtest. */
export function Trades({ result }: { result: BacktestResult }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const showing = tradesShowing(t, result, LISTED);
  return (
    <Card
      testID="bt-trades"
      title={t("backtest.tradesTitle")}
      end={
        showing && (
          <Text testID="bt-trades-count" style={page.note}>
            {showing}
          </Text>
        )
      }
    >
      <RunTrades result={result} most={LISTED} long />
    </Card>
  );
}
