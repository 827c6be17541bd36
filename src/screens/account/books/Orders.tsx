import { useTranslations } from "use-intl";
import { historyNet, type Mt4OrderView } from "../../../accounts/operator/mt4Order";
import { formatLots, formatPrice, money } from "../../../accounts/operator/orderTexts";
import { LongList } from "../../../ui";
import { utcStamp } from "../../../ui/format";
import { Entry } from "./Entry";

const SIDE_KEY = {
  buy: "sideBuy",
  sell: "sideSell",
  pending: "sidePending",
  record: "sideRecord",
} as const;

interface OrdersProps {
  orders: Mt4OrderView[];
  currency: string | null;
}

/** Orders of the operator's MT4 account, one below the other. */
export function Orders({ orders, currency }: OrdersProps) {
  return (
    <LongList entries={orders}>
      {(order) => <OrderCard order={order} currency={currency} />}
    </LongList>
  );
}

function OrderCard({ order, currency }: { order: Mt4OrderView; currency: string | null }) {
  const t = useTranslations("account.center");
  const known = <T,>(value: T | null, write: (value: T) => string | null) =>
    (value === null ? null : write(value)) ?? t("unavailable");
  const price = (value: number | null) => known(value, (exact) => formatPrice(exact, order.digits));
  const amount = (value: number | null) => known(value, (exact) => money(exact, currency));
  const { ticket, symbol, side } = order;
  return (
    <Entry
      testID={`history-order-${ticket}`}
      title={[ticket > 0 ? ticket : t("unavailable"), symbol, t(SIDE_KEY[side])].join(" · ")}
      result={`${t("net")}: ${amount(historyNet(order))}`}
      lines={[
        !order.trade && t("notATrade"),
        `${t("colLots")}: ${known(order.lots, formatLots)}`,
        `${t("colOpenTime")}: ${known(order.openTime, utcStamp)}`,
        `${t("colCloseTime")}: ${known(order.closeTime, utcStamp)}`,
        `${t("colOpen")}: ${price(order.openPrice)} · ${t("colClose")}: ${price(order.closePrice)}`,
        `${t("colProfit")}: ${amount(order.profit)}`,
        `${t("colCommission")}: ${amount(order.commission)} · ${t("colSwap")}: ${amount(order.swap)}`,
      ]}
    />
  );
}
