import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import { ListAge } from "../../backtest/ListAge";
import type { LoadState } from "../../backtest/loadState";
import { RoomFor, useSheet } from "../../ui";
import { homeSheets } from "./homeSheets";

/** Where the board's figures come from, and how old they are. */
export function BoardFoot({ backtest }: { backtest: LoadState<BacktestResultsList> }) {
  const t = useTranslations("overview.board");
  const home = useSheet(homeSheets);
  return (
    <RoomFor
      others={
        <Text style={home.smallPrint}>
          {t("source")}
          <ListAge inline list={LONG} />
        </Text>
      }
    >
      <Text testID="hv2-board-foot" style={home.smallPrint}>
        {t("source")}
        {backtest.status === "ready" && <ListAge inline list={backtest.data} />}
      </Text>
    </RoomFor>
  );
}

/** Takes as much room as any. */
const LONG = { generatedAtUtc: Date.UTC(2026, 10, 28, 20) / 1000, stale: false, sample: true };
