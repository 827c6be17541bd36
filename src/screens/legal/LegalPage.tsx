import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Card, Lucide, PageTitle, pageSheets, useSheet, useTokens } from "../../ui";

/** One of the site's legal texts, as the catalog holds it. */
export function LegalPage({ namespace }: { namespace: "legal.terms" | "legal.risk" }) {
  const t = useTranslations(namespace);
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const sections: { id: string; h: string; p: string }[] = t.raw("sections");
  return (
    <View style={[page.content, styles.column]}>
      <View style={styles.title}>
        <Lucide name="ShieldAlert" width={20} color={brandPrimary} />
        <PageTitle style={styles.name}>{t("title")}</PageTitle>
      </View>
      <Text style={page.prose}>{t("intro")}</Text>
      {sections.map(({ id, h, p }) => (
        <Card key={id} title={h}>
          <Text style={page.prose}>{p}</Text>
        </Card>
      ))}
      <Text style={page.smallPrint}>{t("updated")}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  /** Lines no longer than one likes to read. */
  column: { maxWidth: 768 },
  title: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { flexShrink: 1 },
});
