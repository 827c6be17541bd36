import { View } from "react-native";
import { useTranslations } from "use-intl";
import { EngineSteps } from "../../bots/EngineSteps";
import { EngineTraits } from "../../bots/EngineTraits";
import type { EngineId } from "../../engine/catalog";
import { Card, pageSheets, useSheet } from "../../ui";

/** How an engine trades, in four steps, and when that goes well. */
export function HowItWorks({ engine }: { engine: EngineId }) {
  const t = useTranslations("strategyFrame");
  const page = useSheet(pageSheets);
  return (
    <Card title={t("howTitle")}>
      <EngineSteps engine={engine} />
      <View style={page.rule} />
      <EngineTraits engine={engine} />
    </Card>
  );
}
