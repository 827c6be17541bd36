import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { CANONICAL_SYMBOLS } from "../../market/symbols";
import { Labelled, OptionBtn } from "../../ui";
import type { CreateModel } from "./useCreateModel";

export function SymbolPills({ model }: { model: CreateModel }) {
  const t = useTranslations();
  return (
    <Labelled label={t("botConfig.selectSymbol")}>
      <View style={styles.pills}>
        {CANONICAL_SYMBOLS.map((symbol) => (
          <OptionBtn
            key={symbol}
            testID={`symbol-pill-${symbol}`}
            look="filled"
            label={symbol}
            selected={symbol === model.selectedSymbol}
            onPress={() => model.setSelectedSymbol(symbol)}
          />
        ))}
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({ pills: { flexDirection: "row", flexWrap: "wrap", gap: 8 } });
