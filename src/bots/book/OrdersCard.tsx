import { useTranslations } from "use-intl";
import type { SummaryOrder } from "../../engine/simulation/simPast";
import { trim } from "../../ui/format";
import { BookCard } from "./BookCard";
import { orderRole } from "./orderRole";
import { useBookTexts } from "./useBookTexts";

interface OrdersCardProps {
  symbol: string;
  /** Null while they aren't known. */
  orders: SummaryOrder[] | null;
}

/** A bot's resting orders, the highest price first. */
export function OrdersCard({ symbol, orders }: OrdersCardProps) {
  const t = useTranslations("simBot");
  const { price } = useBookTexts();
  return (
    <BookCard
      title={t("ordersTitle")}
      count={orders?.length}
      empty={t("ordersEmpty")}
      maxHeight={320}
      testID="sim-orders"
      rows={orders && [...orders].sort((a, b) => b.price - a.price)}
      rowKey={(order) => String(order.id)}
      columns={[
        { label: "simBot.orderCol", text: (order) => t(`role.${orderRole(order.tag)}`) },
        { label: "common.price", text: (order) => price(order.price, symbol) },
        { label: "simBot.sizeCol", text: (order) => trim(order.qty) },
      ]}
    />
  );
}
