import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../engine/catalog";
import { text, themed, useSheet } from "../../ui";
import { ENGINE_ICON } from "./engineIcons";
import { GoldIcon } from "./GoldIcon";

interface EngineHeadProps {
  engine: EngineId;
  /** Under the name; its place is kept while there is none. */
  tag: ReactNode;
}

/** Heads a card with an engine's icon and name. */
export function EngineHead({ engine, tag }: EngineHeadProps) {
  const t = useTranslations("strategy");
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.head}>
      <GoldIcon name={ENGINE_ICON[engine]} />
      <View style={sheet.names}>
        <Text style={sheet.name}>{t(`${engine}.name`)}</Text>
        {tag}
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  head: { flexDirection: "row", gap: 8, minHeight: 40 },
  names: { flex: 1, alignItems: "flex-start", gap: 3 },
  name: { ...text(13, c.ink, "600"), lineHeight: 17 },
}));
