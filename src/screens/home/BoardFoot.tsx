import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { ageHours, formatBarTime, OLD_AFTER_HOURS } from "../../backtest/barTime";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import type { LoadState } from "../../backtest/useBacktestSummary";
import { text, themed, useSheet } from "../../ui";

/** Where the board's figures come from, and how old they are. */
export function BoardFoot({ backtest }: { backtest: LoadState<BacktestResultsList> }) {
  const t = useTranslations("backtest");
  const source = useTranslations("overview.board")("source");
  const locale = useLocale();
  const sheet = useSheet(sheets);
  const { generatedAtUtc, stale } = backtest.status === "ready" ? backtest.data : NOTHING;
  const isOld = generatedAtUtc > 0 && ageHours(generatedAtUtc) > OLD_AFTER_HOURS;
  const time = formatBarTime(generatedAtUtc, "utc", locale).text;
  return (
    <Text testID="hv2-board-foot" style={sheet.foot}>
      {source}
      {generatedAtUtc > 0 && ` · ${t("updated", { time })}`}
      {(stale || isOld) && <Text style={sheet.warning}> · {t(stale ? "stale" : "old")}</Text>}
    </Text>
  );
}

const NOTHING = { generatedAtUtc: 0, stale: false };

const sheets = themed((c) => ({
  /** Its three lines from the start. */
  foot: { ...text(10, c.textSecondary), minHeight: 48, lineHeight: 16 },
  warning: { color: c.red },
}));
