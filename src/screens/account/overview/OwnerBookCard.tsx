import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { OWNER_STATUS_KEY, type OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { Card, LabelValue, pageSheets, useSheet } from "../../../ui";
import { ownerFacts } from "./ownerFacts";

/** The operator's MT4 account at a glance. */
export function OwnerBookCard({ owner }: { owner: OwnerAccount }) {
  const t = useTranslations("account");
  const text = useTranslations();
  const page = useSheet(pageSheets);
  const facts = owner.status === "open" ? ownerFacts(owner) : null;
  const unknown = owner.status === "loading" ? text("common.loading") : t("center.unavailable");
  const counts = facts?.counts && [
    `${t("ownerPositions")} ${facts.counts.marketPositions ?? unknown}`,
    `${t("ownerPending")} ${facts.counts.pendingOrders ?? unknown}`,
  ];
  return (
    <Card testID="account-mt4-book" title={t("center.bookMt4")}>
      <View style={{ gap: 8 }}>
        <LabelValue
          label={t("center.status")}
          value={text(OWNER_STATUS_KEY[owner.status])}
          testID="account-mt4-status"
        />
        <LabelValue label={t("center.execution")} value={t("center.executionNone")} />
        <LabelValue label={t("ownerBalance")} value={facts?.balance ?? unknown} />
        <LabelValue label={t("center.equity")} value={facts?.equity ?? unknown} />
        {facts?.equityBasis && (
          <LabelValue label={t("center.equityBasis")} value={facts.equityBasis} />
        )}
        <LabelValue label={t("ownerMargin")} value={facts?.margin ?? unknown} />
        <LabelValue label={t("center.positionSummary")} value={counts?.join(" · ") ?? unknown} />
        <LabelValue
          label={t("center.floating")}
          value={facts?.floating ?? unknown}
          testID="account-mt4-floating"
        />
        <Text style={page.smallPrint}>{t("center.floatingBasis")}</Text>
        <LabelValue label={t("center.lastSync")} value={facts?.lastSync ?? unknown} />
        <LabelValue
          label={t("center.lastRun")}
          value={facts?.lastRun ?? (facts?.hasHistory ? t("center.lastRunMissing") : unknown)}
        />
        <LabelValue label={t("center.noLink")} value={t("center.noLinkBody")} />
      </View>
      <Text style={page.smallPrint}>{t("center.readOnlyNow")}</Text>
    </Card>
  );
}
