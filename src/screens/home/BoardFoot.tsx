import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { ageWarning } from "../../backtest/ageWarning";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import type { LoadState } from "../../backtest/loadState";
import { formatBarTime } from "../../market/barTime";
import { RoomFor, useSheet } from "../../ui";
import { homeSheets } from "./homeSheets";

/** Where the board's figures come from, and how old they are. */
export function BoardFoot({ backtest }: { backtest: LoadState<BacktestResultsList> }) {
  const t = useTranslations();
  const locale = useLocale();
  const home = useSheet(homeSheets);
  const list = backtest.status === "ready" ? backtest.data : NOTHING;
  const warning = ageWarning(list);
  const sourceAt = (utcSec: number) => {
    const { text: time } = formatBarTime(utcSec, "utc", locale);
    return `${t("overview.board.source")} · ${t("backtest.updated", { time })}`;
  };
  return (
    <RoomFor others={<Text style={home.smallPrint}>{sourceAt(LONG_TIME)}</Text>}>
      <Text testID="hv2-board-foot" style={home.smallPrint}>
        {list.generatedAtUtc > 0 ? sourceAt(list.generatedAtUtc) : t("overview.board.source")}
        {warning && <Text style={home.warning}> · {t(warning)}</Text>}
      </Text>
    </RoomFor>
  );
}

/** Takes as much room as any. */
const LONG_TIME = Date.UTC(2026, 10, 28, 20) / 1000;

const NOTHING = { generatedAtUtc: 0, stale: false };
