import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BacktestCard } from "../../backtest/BacktestCard";
import { backtestHref } from "../../backtest/backtestQuery";
import { presetName } from "../../backtest/boards/boardTexts";
import type { BtSort, RankedRow } from "../../backtest/boards/rankBacktestRows";
import type { BacktestSource } from "../../backtest/datasets";
import { num, pct, plainPct } from "../../backtest/figureTexts";
import { Btn, changeTone, figures, go, text, themed, useSheet, useTokens } from "../../ui";
import { formatOrDash } from "../../ui/format";
import { FigureLine } from "./FigureLine";
import { RankBox } from "./RankBox";
import { UseParametersBtn } from "./UseParametersBtn";

interface BacktestRowsProps {
  rows: RankedRow[];
  sort: BtSort;
  source: BacktestSource;
  capital: string | null;
}

/** The cards of the board. Each stays where it is and shows whatever takes its place. */
export function BacktestRows({ rows, ...board }: BacktestRowsProps) {
  return (
    <View style={styles.list}>
      {rows.map((row) => (
        <BacktestRowCard key={row.rank} row={row} {...board} />
      ))}
    </View>
  );
}

type BacktestRowCardProps = Omit<BacktestRowsProps, "rows"> & { row: RankedRow };

function BacktestRowCard({ row, sort, source, capital }: BacktestRowCardProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const { symbol, preset, engine, tier, timeframe, period, metrics, rank } = row;
  const { totalReturnPct } = metrics;
  const name = presetName(t, engine, tier);
  const figure = (key: keyof typeof SORT_OF, value: string, testID?: string) => ({
    label: t(`backtest.tile.${key}`),
    value,
    isStrong: SORT_OF[key] === sort,
    testID,
  });
  return (
    <BacktestCard
      filled
      testID={`lb-bt-row-${symbol}-${preset}`}
      title={symbol}
      subtitle={`${name}\n${t("leaderboard.bt.periodLine", {
        days: formatOrDash(period.days, (days) => `${Math.round(days)}`),
        tf: formatOrDash(timeframe),
      })}`}
      start={<RankBox testID="lb-bt-rank" rank={rank} />}
      end={
        <Text
          testID="lb-bt-return"
          style={[sheet.return, { color: tokens[changeTone(totalReturnPct, "textPrimary")] }]}
        >
          {pct(totalReturnPct)}
        </Text>
      }
      actions={
        <>
          <Btn
            role="link"
            label={t("leaderboard.bt.open")}
            accessibilityLabel={`${t("leaderboard.bt.open")} · ${symbol} · ${name}`}
            onPress={() => go(backtestHref({ symbol, engine, tier }, source))}
            testID="lb-bt-open"
          />
          <UseParametersBtn
            engine={engine}
            tier={tier}
            symbol={symbol}
            capital={capital}
            testID="lb-bt-use"
          />
        </>
      }
    >
      <FigureLine
        figures={[
          figure("maxDrawdown", plainPct(metrics.maxDrawdownPct), "lb-bt-maxdd"),
          figure("sharpe", num(metrics.sharpe)),
          figure("profitFactor", num(metrics.profitFactor)),
          figure("winRate", plainPct(metrics.winRatePct)),
          figure("trades", formatOrDash(metrics.trades)),
        ]}
      />
    </BacktestCard>
  );
}

/** The order that goes by a figure. */
const SORT_OF = {
  maxDrawdown: "drawdown",
  sharpe: "sharpe",
  profitFactor: "profitFactor",
  winRate: "winRate",
  trades: null,
} as const satisfies Record<string, BtSort | null>;

const styles = StyleSheet.create({
  list: { gap: 8 },
});

const sheets = themed(() => ({ return: { ...text(15, undefined, "600"), ...figures } }));
