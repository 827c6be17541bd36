import { useDeferredValue } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { OrdersCard } from "../../../bots/book/OrdersCard";
import { PositionsCard } from "../../../bots/book/PositionsCard";
import { TradesCard } from "../../../bots/book/TradesCard";
import type { PilotReadout } from "../../../pilot/pilotView";
import { Card, LabelValue } from "../../../ui";

interface PilotBookCardProps {
  symbol: string;
  view: PilotReadout;
  /** Bars come too fast to read tables, and to draw them. */
  isReplaying: boolean;
}

/** What a run holds, plans and has closed: as on a bot's page, or only how much of it. */
export function PilotBookCard({ symbol, view, isReplaying }: PilotBookCardProps) {
  const t = useTranslations();
  const { positions, orders, trades, tradeCount } = view;
  // The stop is drawn first, the tables right after it.
  const showsTables = useDeferredValue(!isReplaying) && !isReplaying;
  return (
    <View testID="pilot-book" style={styles.cards}>
      {showsTables ? (
        <>
          <PositionsCard symbol={symbol} positions={positions} />
          <OrdersCard symbol={symbol} orders={orders} />
          <TradesCard symbol={symbol} trades={trades} count={tradeCount} />
        </>
      ) : (
        <Card>
          <LabelValue label={t("botDetail.positionsTitle")} value={positions.length} />
          <LabelValue label={t("simBot.ordersTitle")} value={orders.length} />
          <LabelValue label={t("simBot.tradesTitle")} value={tradeCount} />
        </Card>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16 } });
