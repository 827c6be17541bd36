import type { ReactNode } from "react";
import { useWindowDimensions } from "react-native";
import { useTranslations } from "use-intl";
import { tierSummary } from "../../backtest/strategyBacktest";
import { useStrategyBacktest } from "../../backtest/useStrategyBacktest";
import type { BotInstance } from "../../bots/botRecords";
import { botHref } from "../../bots/pageLinks";
import { presetTier } from "../../engine/catalog/presetTier";
import type { TextKey } from "../../messages/catalogs";
import { ArrowLink, AutoTable, TableText, useTokens } from "../../ui";
import { formatCurrency } from "../../ui/format";
import { BotName } from "./BotName";
import { SimPnl } from "./SimPnl";

/** The columns that stay in sight on a narrow phone. */
const NAME_AND_PNL = [0, 1];

interface BotsTableProps {
  bots: BotInstance[];
  /** How many more the bot server may put before them. */
  awaited: number;
  onStart(id: string): Promise<void>;
}

interface Column {
  label: TextKey;
  /** How wide a bar stands for the content while it is awaited. */
  bar: number;
  content(bot: BotInstance): ReactNode;
}

export function BotsTable({ bots, awaited, onStart }: BotsTableProps) {
  const t = useTranslations();
  const { textSecondary } = useTokens();
  const backtest = useStrategyBacktest();
  const { fontScale } = useWindowDimensions();
  // In a larger font the tag of a bot on this device may take a line of its own.
  const areEquallyHigh = fontScale <= 1 || !bots.some(({ runsOn }) => runsOn === "browser");

  const columns: Column[] = [
    {
      label: "bots.colInstance",
      bar: 128,
      content: (bot) => (
        <BotName
          bot={bot}
          drawdownPct={tierSummary(backtest, bot.strategyId, presetTier(bot))?.worstDrawdownPct}
          onStart={onStart}
        />
      ),
    },
    { label: "bots.colPnl", bar: 64, content: (bot) => <SimPnl bot={bot} /> },
    {
      label: "bots.colEngine",
      bar: 64,
      content: (bot) => (
        <TableText tone={textSecondary}>{t(`strategy.${bot.strategyId}.shortName`)}</TableText>
      ),
    },
    {
      label: "bots.colCapital",
      bar: 64,
      content: (bot) => <TableText>{formatCurrency(bot.investment)}</TableText>,
    },
    {
      label: "markets.colSymbol",
      bar: 56,
      content: (bot) => <TableText tone={textSecondary}>{bot.symbol}</TableText>,
    },
    {
      label: "strategyCenter.actionCol",
      bar: 0,
      content: (bot) => (
        <ArrowLink
          inRow
          label={t("common.viewDetails")}
          to={botHref(bot.id)}
          testID="bot-detail-link"
        />
      ),
    },
  ];

  const rows = bots.map((bot) => ({
    key: bot.id,
    testID: `bot-row-${bot.id}`,
    to: botHref(bot.id),
    cells: columns.map(({ content }) => content(bot)),
  }));
  return (
    <AutoTable
      tall
      long={areEquallyHigh}
      testID="bots-list"
      pinned={NAME_AND_PNL}
      columns={columns.map(({ label, bar }, at) => ({ head: t(label), right: at > 0, bar }))}
      awaited={awaited}
      rows={rows}
    />
  );
}
