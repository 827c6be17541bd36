import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { ageWarning } from "../../backtest/ageWarning";
import { formatBarTime } from "../../backtest/barTime";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import type { LoadState } from "../../backtest/useBacktestSummary";
import { text, themed, useSheet } from "../../ui";

/** Where the board's figures come from, and how old they are. */
export function BoardFoot({ backtest }: { backtest: LoadState<BacktestResultsList> }) {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useSheet(sheets);
  const list = backtest.status === "ready" ? backtest.data : NOTHING;
  const { generatedAtUtc } = list;
  const warning = ageWarning(list);
  const time = formatBarTime(generatedAtUtc, "utc", locale).text;
  return (
    <Text testID="hv2-board-foot" style={sheet.foot}>
      {t("overview.board.source")}
      {generatedAtUtc > 0 && ` · ${t("backtest.updated", { time })}`}
      {warning && <Text style={sheet.warning}> · {t(warning)}</Text>}
    </Text>
  );
}

const NOTHING = { generatedAtUtc: 0, stale: false };

const sheets = themed((c) => ({
  /** Its three lines from the start. */
  foot: { ...text(10, c.textSecondary), minHeight: 48, lineHeight: 16 },
  warning: { color: c.red },
}));
