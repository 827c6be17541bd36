import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { ENGINE_IDS, type EngineId } from "../../engine/catalog";
import type { FitScores } from "../../market/regime/regime";
import { Tappable, text, themed, useSheet } from "../../ui";
import { ENGINE_ICON } from "./engineIcons";
import { GoldIcon } from "./GoldIcon";
import { ToneTag } from "./ToneTag";

interface AllStrategiesProps {
  /** How well each engine suits the market now, where that is known. */
  fit: Partial<FitScores> | null;
  onPick(engine: EngineId): void;
}

/** The body of the dialog that lists the engines. */
export function AllStrategies({ fit, onPick }: AllStrategiesProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return ENGINE_IDS.map((engine) => (
    <Tappable
      key={engine}
      accessibilityRole="link"
      onPress={() => onPick(engine)}
      style={sheet.row}
    >
      <GoldIcon name={ENGINE_ICON[engine]} />
      <View style={sheet.names}>
        <Text style={sheet.name}>{t(`strategy.${engine}.name`)}</Text>
        <Text style={sheet.market}>{t(`strategy.${engine}.market`)}</Text>
      </View>
      {fit?.[engine] !== undefined && (
        <ToneTag tone="green" size={10}>
          {t("overview.fit.tag", { score: fit[engine] })}
        </ToneTag>
      )}
    </Tappable>
  ));
}

const sheets = themed((c) => ({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 56,
    borderBottomWidth: 1,
    borderBottomColor: c.line,
  },
  names: { flex: 1, gap: 3 },
  name: text(13, c.ink, "600"),
  market: text(11, c.textSecondary),
}));
