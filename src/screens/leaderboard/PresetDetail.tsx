import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { backtestHref } from "../../backtest/backtestQuery";
import type { BacktestRow } from "../../backtest/backtestRow";
import { presetName } from "../../backtest/boards/boardTexts";
import { gridBand } from "../../backtest/boards/gridBand";
import { presetMarketRows } from "../../backtest/boards/rankBacktestRows";
import type { LeaderboardEntry } from "../../backtest/boards/rankPresetBoard";
import { type BacktestSource, sourceName } from "../../backtest/datasets";
import { pct, plainPct } from "../../backtest/figureTexts";
import { useDataValue } from "../../data/useData";
import { shownParams } from "../../engine/catalog/shownParams";
import { type CanonicalSymbol, SYMBOL_OPTIONS } from "../../market/symbols";
import { DialogHost } from "../../shell/DialogHost";
import {
  AutoTable,
  LabelValue,
  pageSheets,
  SelectField,
  TableText,
  useSheet,
  useTokens,
} from "../../ui";
import { formatOrDash } from "../../ui/format";
import { UseParametersBtn } from "./UseParametersBtn";

interface PresetDetailProps {
  entry: LeaderboardEntry;
  /** The backtest of all presets. */
  rows: BacktestRow[];
  source: BacktestSource;
  /** The market of the bot to be created. */
  symbol: CanonicalSymbol;
  capital: string | null;
  onSymbol(symbol: CanonicalSymbol): void;
  onClose(): void;
}

/** Everything about a preset, in a dialog of the page's own: the frame's shows its list of markets. */
export function PresetDetail({ capital, onSymbol, onClose, ...detail }: PresetDetailProps) {
  const t = useTranslations();
  const { entry, symbol } = detail;
  const { strategyId, tier } = entry;
  return (
    <DialogHost
      dialog={{
        title: presetName(t, strategyId, tier),
        body: <DetailBody {...detail} />,
        footer: (
          <View style={styles.form}>
            <View style={styles.symbol}>
              <SelectField
                label={t("leaderboard.chooseSymbol")}
                options={SYMBOL_OPTIONS}
                value={symbol}
                onChange={onSymbol}
                testID="leaderboard-symbol-select"
              />
            </View>
            <UseParametersBtn
              engine={strategyId}
              tier={tier}
              symbol={symbol}
              capital={capital}
              style={styles.use}
              testID="leaderboard-detail-use"
            />
          </View>
        ),
      }}
      onClose={onClose}
      testID="leaderboard-detail-dialog"
    />
  );
}

function DetailBody({
  entry,
  rows,
  source,
  symbol,
}: Omit<PresetDetailProps, "capital" | "onSymbol" | "onClose">) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const { strategyId, tier, params, figures } = entry;
  const quote = useDataValue((data) => data.getQuote(symbol));
  const band = gridBand(t, locale, entry, symbol, quote);
  const markets = presetMarketRows(rows, strategyId, tier);
  return (
    <View style={styles.body}>
      <Text style={page.note}>
        {figures
          ? t("leaderboard.detailSource", {
              source: sourceName(t, source),
              days: formatOrDash(figures.days, (days) => `${Math.round(days)}`),
              tf: formatOrDash(figures.timeframe),
            })
          : t("backtest.missing")}
      </Text>
      <View style={styles.rows}>
        <LabelValue label={t("leaderboard.medianReturn")} value={pct(figures?.medianReturnPct)} />
        <LabelValue
          label={t("leaderboard.worstDrawdown")}
          value={plainPct(figures?.worstDrawdownPct)}
        />
        <LabelValue
          label={t("leaderboard.profitableMarkets")}
          value={formatOrDash(figures, ({ profitable: count, symbols: total }) =>
            t("leaderboard.profitableValue", { count, total }),
          )}
        />
        <LabelValue label={t("leaderboard.trades")} value={formatOrDash(figures?.trades)} />
        <LabelValue label={t("leaderboard.stanceLabel")} value={t(`leaderboard.stance.${tier}`)} />
        <LabelValue label={t("leaderboard.sourceLabel")} value={t("leaderboard.sourceOfficial")} />
      </View>
      {markets.length > 0 && (
        <>
          <Text style={page.boxTitle}>{t("leaderboard.marketsTitle")}</Text>
          <MarketsTable rows={markets} source={source} />
        </>
      )}
      <Text style={page.boxTitle}>{t("leaderboard.params")}</Text>
      <View testID="leaderboard-detail-params" style={styles.rows}>
        {shownParams(t, strategyId).map(({ key, label, textOf }) => (
          <LabelValue key={key} label={label} value={textOf(params)} />
        ))}
      </View>
      {band && (
        <Text testID="leaderboard-detail-band" style={page.note}>
          {band}
        </Text>
      )}
      <Text style={page.smallPrint}>{t("leaderboard.paramsNote")}</Text>
    </View>
  );
}

/** A preset on each market, the best first; a press opens the backtest. */
function MarketsTable({ rows, source }: { rows: BacktestRow[]; source: BacktestSource }) {
  const t = useTranslations();
  const { brandPrimary } = useTokens();
  return (
    <AutoTable
      testID="leaderboard-detail-markets"
      columns={[
        { head: t("backtest.symbolLabel") },
        { head: t("backtest.colReturn"), right: true },
        { head: t("backtest.colMaxDrawdown"), right: true },
        { head: t("backtest.colTrades"), right: true },
      ]}
      rows={rows.map(({ symbol, engine, tier, metrics }) => ({
        key: symbol,
        testID: `leaderboard-detail-market-${symbol}`,
        to: backtestHref({ symbol, engine, tier }, source),
        hint: t("leaderboard.bt.cardOpen"),
        cells: [
          <TableText key="symbol" tone={brandPrimary}>
            {symbol}
          </TableText>,
          pct(metrics.totalReturnPct),
          plainPct(metrics.maxDrawdownPct),
          formatOrDash(metrics.trades),
        ],
      }))}
    />
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  rows: { gap: 8 },
  /** Stays in sight: which market the form will have, and the way there. */
  form: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 10, width: "100%" },
  symbol: { flexGrow: 1, flexBasis: 130 },
  use: { alignSelf: "auto", height: 40 },
});
