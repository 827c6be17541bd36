import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BrokerPositionsPanel } from "../../accounts/operator/BrokerPositionsPanel";
import { useBotsService } from "../../data/useBotsService";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { ArrowLink, Heading, Lucide, pageSheets, useSheet, useTokens } from "../../ui";
import { SimulatedPositions } from "./SimulatedPositions";

/** Everything that is open: on the operator's account, and with the user's bots. */
export function PositionsScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { textSecondary } = useTokens();
  const { stale } = useBotsService();
  return (
    <View testID="positions-page" style={page.content}>
      <Heading
        ofPage
        title={t("pages.positions.title")}
        subtitle={t(stale ? "simBot.serverStale" : "pages.positions.subtitle")}
        end={
          <View style={page.besideTitle}>
            <ArrowLink
              testID="positions-history-link"
              label={t("account.center.historyLink")}
              to="/account?tab=history"
            />
            <DataSourceBadge domain="market" />
          </View>
        }
      />
      <BrokerPositionsPanel />
      <SimulatedPositions />
      <View style={[page.outline, styles.note]}>
        <Lucide name="ShieldCheck" width={16} color={textSecondary} />
        <Text style={[page.note, styles.noteText]}>{t("common.reassurance")}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: "row", gap: 10, padding: 12 },
  noteText: { flex: 1 },
});
