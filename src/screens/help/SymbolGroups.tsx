import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { CANONICAL_SYMBOLS, type CanonicalSymbol } from "../../market/symbols";
import { figures, pageSheets, ReadTogether, Tag, useSheet } from "../../ui";

const METALS_AND_OIL: readonly CanonicalSymbol[] = ["XAUUSD", "USOIL"];

const GROUPS = [
  { name: "metalsGroup", symbols: METALS_AND_OIL },
  {
    name: "fxGroup",
    symbols: CANONICAL_SYMBOLS.filter((symbol) => !METALS_AND_OIL.includes(symbol)),
  },
] as const;

/** Which markets keep which hours. */
export function SymbolGroups() {
  const t = useTranslations("help.hours");
  const page = useSheet(pageSheets);
  return (
    <View testID="help-symbols" style={styles.groups}>
      <Text style={page.boxTitle}>{t("symbolsTitle")}</Text>
      {GROUPS.map(({ name, symbols }) => (
        <ReadTogether key={name} style={styles.group}>
          <Text style={page.note}>{t(name)}</Text>
          <View accessible style={styles.symbols}>
            {symbols.map((symbol) => (
              <Tag key={symbol} textStyle={figures}>
                {symbol}
              </Tag>
            ))}
          </View>
        </ReadTogether>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  groups: { gap: 10 },
  group: { gap: 6 },
  symbols: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
});
