import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { LabelValue, pageSheets, themed, useSheet } from "../../../ui";
import { utcStamp } from "../../../ui/format";
import { type BookFilter, isOrderShown } from "./bookFilter";
import { Orders } from "./Orders";
import { currencyOf, OwnerBook } from "./OwnerBook";

interface Mt4HistoryProps {
  owner: OwnerAccount;
  filter: BookFilter;
}

/** The closed orders of the operator's MT4 account. */
export function Mt4History({ owner, filter }: Mt4HistoryProps) {
  const t = useTranslations("account.center");
  const page = useSheet(pageSheets);
  return (
    <View style={{ gap: 8 }}>
      <HistoryWindow owner={owner} />
      <OwnerBook owner={owner} part="history" failed={t("historyFailed")}>
        {({ closedOrders }, currency) => {
          const shown = closedOrders.filter((order) => isOrderShown(order, filter));
          return shown.length > 0 ? (
            <View testID="account-history-list" style={{ gap: 8 }}>
              <Orders orders={shown} currency={currency} />
            </View>
          ) : (
            <Text testID="account-history-empty" style={page.note}>
              {t(closedOrders.length === 0 ? "historyEmpty" : "filterEmpty")}
            </Text>
          );
        }}
      </OwnerBook>
    </View>
  );
}

/** How much of the past the site has sent. */
function HistoryWindow({ owner }: { owner: OwnerAccount }) {
  const t = useTranslations("account");
  const common = useTranslations("common");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const history = owner.status === "open" && owner.history.ok ? owner.history.data : null;
  const unknown = owner.status === "loading" ? common("loading") : t("center.unavailable");
  const currency = currencyOf(owner);
  const isMissing = owner.status === "open" && owner.snapshot.ok && currency === null;
  return (
    <View testID="account-history-window" style={[page.outline, sheet.window]}>
      <Text style={page.boxTitle}>{t("center.historyWindow")}</Text>
      <LabelValue label={t("center.historyCoverage")} value={history?.coverage ?? unknown} />
      <LabelValue label={t("center.historyAsOf")} value={utcStamp(history?.asOfUtc) ?? unknown} />
      {!isMissing && <LabelValue label={t("center.currencyKnown")} value={currency ?? unknown} />}
      <Text style={page.smallPrint}>
        {[
          history && t(history.limited ? "ownerLimitedHistory" : "center.historyNotMarkedLimited"),
          isMissing && t("center.currencyMissing"),
          t("center.netFormula"),
        ]
          .filter(Boolean)
          .join("\n")}
      </Text>
    </View>
  );
}

const sheets = themed(() => ({ window: { gap: 8, padding: 12 } }));
