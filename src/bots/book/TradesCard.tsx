import { useTranslations } from "use-intl";
import type { SummaryTrade } from "../../engine/simulation/simPast";
import { dayAboveTime } from "../../ui";
import { BookCard } from "./BookCard";
import { useBookTexts } from "./useBookTexts";

interface TradesCardProps {
  symbol: string;
  /** The newest trades, the newest first; null while they aren't known. */
  trades: SummaryTrade[] | null;
  /** Of all trades. */
  count: number | undefined;
}

export function TradesCard({ symbol, trades, count }: TradesCardProps) {
  const t = useTranslations("simBot");
  const { side, price, money, time } = useBookTexts();
  return (
    <BookCard
      title={t("tradesTitle")}
      count={count}
      empty={t("tradesEmpty")}
      maxHeight={360}
      testID="sim-trades"
      rows={trades}
      rowKey={(trade, at) => `${trade.closedUtc}-${at}`}
      columns={[
        { label: "botDetail.directionCol", text: (trade) => side(trade.side) },
        { label: "positions.openedCol", text: (trade) => dayAboveTime(time(trade.openedUtc)) },
        { label: "simBot.closedCol", text: (trade) => dayAboveTime(time(trade.closedUtc)) },
        { label: "positions.entryPrice", text: (trade) => price(trade.entry, symbol) },
        { label: "simBot.exitCol", text: (trade) => price(trade.exit, symbol) },
        { label: "bots.colPnl", text: (trade) => money(trade.pnlUsd), strong: true },
      ]}
    />
  );
}
