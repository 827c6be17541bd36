import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import {
  type OpenOwnerAccount,
  type OwnerSnapshot,
  ownerError,
} from "../../../accounts/operator/ownerAccount";
import {
  FigureTiles,
  figures,
  Lucide,
  pageSheets,
  Tag,
  themed,
  useSheet,
  useTokens,
} from "../../../ui";
import { formatDecimals, formatOrDash } from "../../../ui/format";

/** What the operator's open account comes to. */
export function OwnerFigures({ account }: { account: OpenOwnerAccount }) {
  const t = useTranslations("account");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  const snapshot = account.snapshot.ok ? account.snapshot.data : null;
  const error = ownerError(account);
  const unavailable = t("ownerUnavailable");
  return (
    <>
      <View style={sheet.row}>
        <Lucide name="ShieldCheck" width={16} color={brandPrimary} />
        <Text testID="owner-session-mode" style={[page.note, sheet.mode]}>
          {t(snapshot?.readOnly === false ? "ownerTradingOn" : "ownerReadOnly")}
        </Text>
        {snapshot?.investor && <Tag style={sheet.badge}>{t("ownerInvestorBadge")}</Tag>}
      </View>
      {error !== null && (
        <Text testID="owner-error" style={page.problem}>{`${unavailable}: ${error}`}</Text>
      )}
      {snapshot && <SnapshotTiles snapshot={snapshot} />}
      <Text testID="owner-counts" style={[page.note, figures]}>
        {snapshot
          ? [
              `${t("ownerPositions")}: ${snapshot.counts.marketPositions ?? unavailable}`,
              `${t("ownerPending")}: ${snapshot.counts.pendingOrders ?? unavailable}`,
              `${t("ownerHistory")}: ${snapshot.history.records ?? unavailable} (${t("ownerLimitedHistory")})`,
            ].join(" · ")
          : `${t("ownerPositions")}: ${unavailable}`}
      </Text>
      <Text style={page.smallPrint}>{t("ownerBrokerNote")}</Text>
    </>
  );
}

function SnapshotTiles({ snapshot }: { snapshot: OwnerSnapshot }) {
  const t = useTranslations("account");
  const { maskedLogin, balance, credit, currency } = snapshot.account;
  const amount = (value: number | null) =>
    formatOrDash(value, (known) => formatDecimals(known, undefined, 2));
  return (
    <FigureTiles
      testID="owner-snapshot"
      tiles={[
        { id: "owner-login", label: t("ownerMaskedLogin"), value: maskedLogin ?? "—" },
        {
          id: "owner-balance",
          label: t("ownerBalance"),
          value: `${amount(balance)} ${currency ?? ""}`.trim(),
        },
        { id: "owner-credit", label: t("ownerCredit"), value: amount(credit) },
        {
          id: "owner-margin",
          label: t("ownerMargin"),
          value: t("ownerUnavailable"),
          tone: "textSecondary" as const,
        },
      ].map((tile) => ({ ...tile, size: 14 }))}
    />
  );
}

const sheets = themed(() => ({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  mode: { flexShrink: 1 },
  badge: { flexShrink: 0 },
}));
