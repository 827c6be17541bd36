import { Text, useWindowDimensions } from "react-native";
import { useLocale } from "use-intl";
import { pageSheets, Tag, Tappable, text, themed, tint, useSheet, useTokens } from "../../ui";
import type { PredictDirection } from "./predictBatch";

interface DirectionCardProps {
  d: PredictDirection;
  on: boolean;
  onPick(): void;
}

/** One way in which an event may turn out, to pick. */
export function DirectionCard({ d, on, onPick }: DirectionCardProps) {
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  // As many share a row as have room for their words.
  const flexBasis = 140 * Math.max(1, useWindowDimensions().fontScale);
  const desc = d.desc[locale];
  const chance = d.prob !== null && `${d.prob}%`;
  return (
    <Tappable
      testID="predict-direction"
      accessibilityRole="button"
      aria-selected={on}
      onPress={onPick}
      style={[sheet.card, { flexBasis }, on && sheet.picked]}
    >
      <Text style={[sheet.label, on && sheet.pickedLabel]}>{d.label[locale]}</Text>
      {desc !== "" && <Text style={page.note}>{desc}</Text>}
      {chance && <Tag tone={on ? brandPrimary : undefined}>{chance}</Tag>}
    </Tappable>
  );
}

const sheets = themed((c) => ({
  card: {
    flexGrow: 1,
    alignItems: "flex-start",
    gap: 6,
    padding: 10,
    borderWidth: 1.5,
    borderColor: c.borderSubtle,
    borderRadius: 12,
  },
  picked: { ...tint(c.brandPrimary), borderColor: c.brandPrimary },
  label: { ...text(14, c.textPrimary, "600"), lineHeight: 19 },
  pickedLabel: { color: c.brandPrimary },
}));
