import { StyleSheet, View } from "react-native";
import { OrdersCard } from "../../../bots/book/OrdersCard";
import { PositionsCard } from "../../../bots/book/PositionsCard";
import { TradesCard } from "../../../bots/book/TradesCard";
import type { PilotReadout } from "../../../pilot/pilotView";

/** What a run holds, plans and has closed, as on a bot's page. */
export function BookCards({ symbol, view }: { symbol: string; view: PilotReadout }) {
  return (
    <View testID="pilot-book" style={styles.cards}>
      <PositionsCard symbol={symbol} positions={view.positions} />
      <OrdersCard symbol={symbol} orders={view.orders} />
      <TradesCard symbol={symbol} trades={view.trades} count={view.tradeCount} />
    </View>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16 } });
