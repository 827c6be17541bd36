import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { STRATEGY_BACKTEST_SOURCE } from "../../backtest/datasets";
import type { TierSummary } from "../../backtest/strategyBacktest";
import { useTierSummaries } from "../../backtest/useBacktestRows";
import type { BotInstance } from "../../bots/botRecords";
import type { TextKey } from "../../messages/catalogs";
import type { Store } from "../../platform/createStore";
import {
  pageSheets,
  SiteTable,
  type SiteTableCell,
  type SiteTableRow,
  text,
  themed,
  useSheet,
} from "../../ui";
import { formatCurrency } from "../../ui/format";
import { BotActions } from "./BotActions";
import { BotName } from "./BotName";
import { NoBots } from "./NoBots";
import type { RunResults } from "./runResults";
import { SimPnl } from "./SimPnl";
import { StatusMark } from "./StatusMark";

/** The columns that stay in sight on a narrow phone. */
const NAME_AND_PNL = [0, 5];

interface BotsTableProps {
  /** Every bot; null while it isn't known whether there are any. */
  bots: BotInstance[] | null;
  /** Those to list. */
  shown: BotInstance[];
  results: Store<RunResults>;
  onStart(id: string): Promise<void>;
}

interface Column {
  label: TextKey;
  /** Width of the bar that stands for the content while it is awaited. */
  bar: number;
  content(bot: BotInstance): ReactNode;
  testID?: string;
}

export function BotsTable({ bots, shown, results, onStart }: BotsTableProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tiers: Record<string, TierSummary> | null = useTierSummaries(STRATEGY_BACKTEST_SOURCE);

  const columns: Column[] = [
    {
      label: "bots.colInstance",
      bar: 128,
      content: (bot) => <BotName bot={bot} drawdownPct={tiers?.[bot.presetId]?.worstDrawdownPct} />,
    },
    {
      label: "bots.colEngine",
      bar: 64,
      content: (bot) => (
        <Text style={sheet.quiet}>{t(`strategy.${bot.strategyId}.shortName`)}</Text>
      ),
    },
    {
      label: "bots.colCapital",
      bar: 64,
      content: (bot) => <Text style={sheet.text}>{formatCurrency(bot.investment)}</Text>,
    },
    {
      label: "markets.colSymbol",
      bar: 56,
      content: (bot) => <Text style={sheet.quiet}>{bot.symbol}</Text>,
    },
    {
      label: "bots.colStatus",
      bar: 56,
      content: (bot) => <StatusMark status={bot.status} />,
      testID: "bot-status",
    },
    {
      label: "bots.colPnl",
      bar: 64,
      content: (bot) => <SimPnl bot={bot} results={results} />,
      testID: "bot-simulated-pnl",
    },
    {
      label: "strategyCenter.actionCol",
      bar: 0,
      content: (bot) => <BotActions bot={bot} onStart={onStart} />,
    },
  ];

  const cells = (content: (column: Column) => Pick<SiteTableCell, "content" | "testID">) =>
    columns.map(
      (column, at): SiteTableCell => ({
        align: at === 0 ? "left" : "right",
        style: sheet.cell,
        ...content(column),
      }),
    );

  const message = (key: string, content: ReactNode): SiteTableRow => ({
    key,
    testID: key,
    span: { align: "center", style: sheet.message, content },
  });

  function rows(): SiteTableRow[] {
    if (!bots) {
      return ["first", "second", "third"].map((key) => ({
        key,
        cells: cells(({ bar }) => ({
          content: <View style={[sheet.bar, { width: bar }]} />,
        })),
      }));
    }
    if (bots.length === 0) return [message("bots-empty", <NoBots />)];
    if (shown.length === 0) {
      const note = <Text style={sheet.quiet}>{t("bots.empty.filtered")}</Text>;
      return [message("bots-filter-empty", note)];
    }
    return shown.map((bot) => ({
      key: bot.id,
      testID: `bot-row-${bot.id}`,
      style: sheet.ruled,
      cells: cells(({ content, testID }) => ({ content: content(bot), testID })),
    }));
  }

  return (
    <View style={sheet.ruled}>
      <SiteTable
        tableTestID="bots-list"
        gap={20}
        inset={12}
        pinned={NAME_AND_PNL}
        head={cells(({ label }) => ({
          content: <Text style={page.tableHead}>{t(label)}</Text>,
        }))}
        rows={rows()}
      />
    </View>
  );
}

const sheets = themed((c) => ({
  cell: { minHeight: 44, paddingVertical: 8 },
  ruled: { borderTopWidth: 1, borderColor: c.rowLine },
  text: text(12, c.textPrimary),
  quiet: text(12, c.textSecondary),
  bar: { height: 12, borderRadius: 4, backgroundColor: c.bgElevated },
  message: { paddingHorizontal: 16, paddingVertical: 32 },
}));
