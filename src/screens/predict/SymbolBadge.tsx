import { StyleSheet, Text, View } from "react-native";
import { GoldDisc, SvgX, useTokens } from "../../ui";
import { symbolArt } from "./symbolArt";

/** A flag or a sign for a market. */
export function SymbolBadge({ code }: { code: string }) {
  const { textSecondary } = useTokens();
  const art = symbolArt(code);
  const isGold = code === "XAUUSD";
  return (
    <View aria-hidden testID={`hv2-ticker-badge-${code}`}>
      <GoldDisc plain={!isGold}>
        {art ? (
          <SvgX markup={art} width={25} height={25} />
        ) : (
          <Text allowFontScaling={false} style={isGold ? styles.gold : { color: textSecondary }}>
            {isGold ? "◈" : "•"}
          </Text>
        )}
      </GoldDisc>
    </View>
  );
}

const styles = StyleSheet.create({
  gold: { color: "#ffffff", fontSize: 12, includeFontPadding: false },
});
