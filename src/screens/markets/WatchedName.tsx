import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { FavouriteStar, text, themed, useSheet } from "../../ui";

interface WatchedNameProps {
  symbol: string;
  /** In what kind of market it is. */
  regime: string;
  selected: boolean;
  favourite: boolean;
  onToggleStar(): void;
}

export function WatchedName(props: WatchedNameProps) {
  const { symbol, regime, selected, favourite, onToggleStar } = props;
  const t = useTranslations("markets");
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.lines}>
      <View style={sheet.name}>
        <FavouriteStar
          testID={`market-row-star-${symbol}`}
          size={14}
          selected={favourite}
          label={t("favourite", { symbol })}
          onPress={onToggleStar}
          style={sheet.star}
        />
        <Text style={sheet.symbol}>{symbol}</Text>
        <View style={[sheet.dot, selected && sheet.selected]} />
      </View>
      <Text testID={`regime-badge-${symbol}`} numberOfLines={1} style={sheet.regime}>
        {regime}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  lines: { gap: 4 },
  name: { flexDirection: "row", alignItems: "center", gap: 8 },
  // From the row's corner to the symbol: a thumb that means the star must not pick the row.
  star: {
    paddingTop: 10,
    marginTop: -10,
    paddingBottom: 24,
    marginBottom: -24,
    paddingLeft: 16,
    marginLeft: -16,
    paddingRight: 14,
    marginRight: -14,
  },
  symbol: text(10, c.textPrimary, "500"),
  // There without a colour too, so that a choice moves no column.
  dot: { width: 4, height: 4, borderRadius: 2 },
  selected: { backgroundColor: c.brandPrimary },
  regime: text(11, c.textSecondary),
}));
