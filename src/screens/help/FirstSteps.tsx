import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { ArrowLink, NumberDisc, pageSheets, ReadTogether, useSheet } from "../../ui";

const STEPS = [
  { number: 1, place: "/strategies" },
  { number: 2, place: "/backtest" },
  { number: 3, place: "/bots/new" },
  { number: 4, place: "/bots" },
] as const;

/** The way to a first bot. */
export function FirstSteps() {
  const t = useTranslations("help.start");
  const page = useSheet(pageSheets);
  return STEPS.map(({ number, place }) => (
    <ReadTogether key={number}>
      <View accessible style={styles.step}>
        <NumberDisc>{number}</NumberDisc>
        <View style={styles.texts}>
          <Text style={[page.boxTitle, styles.title]}>{t(`step${number}.title`)}</Text>
          <Text style={page.prose}>{t(`step${number}.body`)}</Text>
        </View>
      </View>
      <View style={styles.link}>
        <ArrowLink label={t(`step${number}.cta`)} to={place} />
      </View>
    </ReadTogether>
  ));
}

const styles = StyleSheet.create({
  step: { flexDirection: "row", gap: 12 },
  texts: { flex: 1, gap: 4 },
  /** In line with the number. */
  title: { marginTop: 4 },
  /** In line with the texts. */
  link: { marginTop: 6, marginLeft: 36 },
});
