import { StyleSheet, View } from "react-native";
import { exactWidth } from "../../ui";
import { ChartText } from "./ChartText";
import { textOf } from "./textRuler";
import { reportTextWidth } from "./useTextWidths";

/** Lays texts out unseen, to learn how wide they are drawn. */
export function TextProbes({ probes }: { probes: readonly string[] }) {
  if (probes.length === 0) return null;
  return (
    <View aria-hidden style={styles.probes}>
      {probes.map((probe) => {
        const { text, isBold } = textOf(probe);
        return (
          <ChartText
            key={probe}
            isBold={isBold}
            onLayout={(event) => reportTextWidth(probe, exactWidth(event))}
          >
            {text}
          </ChartText>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  probes: {
    position: "absolute",
    top: 0,
    left: 0,
    alignItems: "flex-start",
    opacity: 0,
    pointerEvents: "none",
  },
});
