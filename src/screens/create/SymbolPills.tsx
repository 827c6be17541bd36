import { StyleSheet, View } from "react-native";
import { CANONICAL_SYMBOLS } from "../../market/symbols";
import { OptionBtn } from "../../ui";
import type { CreateModel } from "./useCreateModel";

export function SymbolPills({ model }: { model: CreateModel }) {
  return (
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
  );
}

const styles = StyleSheet.create({ pills: { flexDirection: "row", flexWrap: "wrap", gap: 8 } });
