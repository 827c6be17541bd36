import { useTranslations } from "use-intl";
import { historyNet, type Mt4OrderView } from "../../../accounts/operator/mt4Order";
import { formatLots, formatPrice, money } from "../../../accounts/operator/orderTexts";
import { utcStamp } from "../../../ui/format";
import { Entry } from "./Entry";
import { useInSteps } from "./useInSteps";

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
  const t = useTranslations("account.center");
  const known = <T,>(value: T | null, write: (value: T) => string | null) =>
    (value === null ? null : write(value)) ?? t("unavailable");
  const amount = (value: number | null) => known(value, (sum) => money(sum, currency));
  return useInSteps(orders).map((order, at) => {
    const { ticket, symbol, side, openPrice, closePrice, digits } = order;
    const price = (value: number | null) => known(value, (exact) => formatPrice(exact, digits));
    return (
      <Entry
        // A list is only ever replaced as a whole.
        // biome-ignore lint/suspicious/noArrayIndexKey: the site may leave out tickets, or repeat them
        key={at}
        testID={`history-order-${ticket}`}
        title={[ticket > 0 ? ticket : t("unavailable"), symbol, t(SIDE_KEY[side])].join(" · ")}
        result={`${t("net")}: ${amount(historyNet(order))}`}
        lines={[
          !order.trade && t("notATrade"),
          `${t("colOpenTime")}: ${known(order.openTime, utcStamp)}`,
          `${t("colCloseTime")}: ${known(order.closeTime, utcStamp)}`,
          `${t("colOpen")}: ${price(openPrice)} · ${t("colClose")}: ${price(closePrice)}`,
          `${t("colLots")}: ${known(order.lots, formatLots)} · ${t("colProfit")}: ${amount(order.profit)}`,
          `${t("colCommission")}: ${amount(order.commission)} · ${t("colSwap")}: ${amount(order.swap)}`,
        ]}
      />
    );
  });
}
