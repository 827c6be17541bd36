import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { pageSheets, useSheet } from "../../../ui";
import { Orders } from "./Orders";
import { OwnerBook } from "./OwnerBook";

/** The open positions and pending orders of the operator's MT4 account. */
export function Mt4Positions({ owner }: { owner: OwnerAccount }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  return (
    <OwnerBook owner={owner} part="positions" failed={t("account.center.unavailable")}>
      {({ marketPositions, pendingOrders }, currency) => (
        <View testID="account-mt4-positions" style={{ gap: 8 }}>
          <Text style={page.note}>{t("account.ownerBrokerNote")}</Text>
          {marketPositions.length === 0 && (
            <Text style={page.note}>{t("account.ownerNoPositions")}</Text>
          )}
          <Orders orders={marketPositions} currency={currency} />
          {pendingOrders.length > 0 && (
            <Text accessibilityRole="header" style={[page.boxTitle, { marginTop: 8 }]}>
              {t("positions.pendingOrdersTitle")}
            </Text>
          )}
          <Orders orders={pendingOrders} currency={currency} />
        </View>
      )}
    </OwnerBook>
  );
}
