import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PresetBacktestReadout } from "../../backtest/PresetBacktestReadout";
import { OrdersCard } from "../../bots/book/OrdersCard";
import { PositionsCard } from "../../bots/book/PositionsCard";
import { TradesCard } from "../../bots/book/TradesCard";
import type { BotInstance } from "../../bots/botRecords";
import { EquityCurve } from "../../charts/EquityCurve";
import { useBotSimulation } from "../../data/useBotSimulation";
import { useDataValue } from "../../data/useData";
import { presetTier } from "../../engine/catalog/presetTier";
import { engineTimeframe } from "../../engine/engineTimeframe";
import { LIVE_SOURCE } from "../../market/marketState";
import { Card, EmptyBox, InTurn, pageSheets, useSheet } from "../../ui";
import { BotAssistantCard } from "./BotAssistantCard";
import { BotHeader } from "./BotHeader";
import { BotMarketChart } from "./BotMarketChart";
import { BotSettings } from "./BotSettings";
import { BotStatus } from "./BotStatus";
import { ResultTiles } from "./ResultTiles";
import { returnCurve } from "./returnCurve";
import { useBotActions } from "./useBotActions";

interface SimBotDetailProps {
  bot: BotInstance;
  /** The user did something with the bot. */
  onChanged(): void;
}

/** All there is to know of a bot, from what it does now to what it was told. */
export function SimBotDetail({ bot, onChanged }: SimBotDetailProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const isLive = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  const { busy, error, runAction } = useBotActions(bot, onChanged);
  const run = useBotSimulation(bot, { poll: true });
  const { summary } = run;
  const curve = summary ? returnCurve(summary) : [];
  // Cards that would never be filled are left out.
  const hasFigures = summary !== null || run.status !== "unavailable";
  const { symbol, strategyId, params } = bot;
  const timeframe = run.timeframe ?? engineTimeframe(strategyId, params);
  return (
    <View testID="bot-detail-content" style={styles.page}>
      <BotHeader bot={bot} timeframe={timeframe} busy={busy} onAct={runAction} />
      <BotStatus bot={bot} run={run} timeframe={timeframe} actionError={error} />
      <ResultTiles summary={summary} />
      <InTurn>
        {hasFigures && (
          <Card title={t("simBot.equityTitle")}>
            {curve.length > 1 ? (
              <EquityCurve points={curve} />
            ) : (
              <EmptyBox height={120}>
                {t(summary ? "simBot.equityEmpty" : "common.loading")}
              </EmptyBox>
            )}
          </Card>
        )}
        {isLive && <BotMarketChart symbol={symbol} />}
        {hasFigures && <PositionsCard symbol={symbol} positions={summary?.positions ?? null} />}
        {hasFigures && <OrdersCard symbol={symbol} orders={summary?.orders ?? null} />}
        {hasFigures && (
          <TradesCard
            symbol={symbol}
            trades={summary?.recentTrades ?? null}
            count={summary?.trades}
          />
        )}
        <BotAssistantCard bot={bot} summary={summary} />
        <BotSettings bot={bot} timeframe={timeframe} />
        <Card>
          <Text style={page.note}>{t("simBot.backtestNote")}</Text>
          <PresetBacktestReadout engine={strategyId} tier={presetTier(bot)} symbol={symbol} />
        </Card>
      </InTurn>
    </View>
  );
}

const styles = StyleSheet.create({ page: { gap: 16 } });
