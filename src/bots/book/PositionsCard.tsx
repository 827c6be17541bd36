import { useTranslations } from "use-intl";
import type { SimPosition } from "../../engine/simulation/sumUp";
import { trim } from "../../ui/format";
import { BookCard } from "./BookCard";
import { groupPositions } from "./groupPositions";
import { useBookTexts } from "./useBookTexts";

interface PositionsCardProps {
  symbol: string;
  /** Null while they aren't known. */
  positions: SimPosition[] | null;
}

export function PositionsCard({ symbol, positions }: PositionsCardProps) {
  const t = useTranslations();
  const { side, price, money, time } = useBookTexts();
  return (
    <BookCard
      title={t("botDetail.positionsTitle")}
      count={positions?.length}
      empty={t("simBot.positionsEmpty")}
      maxHeight={320}
      testID="sim-positions"
      rows={positions && groupPositions(positions)}
      rowKey={(group) => group.key}
      rowTestID={(group) => `sim-position-${group.id}`}
      columns={[
        { label: "botDetail.directionCol", text: (group) => side(group.direction) },
        { label: "backtest.colTrades", text: (group) => String(group.lots) },
        { label: "simBot.sizeCol", text: (group) => trim(group.qty) },
        { label: "positions.entryPrice", text: (group) => price(group.entryPrice, symbol) },
        { label: "positions.openedCol", text: (group) => time(group.openedUtc) },
        { label: "bots.colPnl", text: (group) => money(group.pnlUsd), strong: true },
      ]}
    />
  );
}
