import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { type EngineId, presetsFor } from "../../engine/catalog";
import { shownParams } from "../../engine/catalog/shownParams";
import { joinSentences } from "../../messages/joinSentences";
import { AutoTable, Card, inTwoLines, pageSheets, TableText, useSheet } from "../../ui";

/** The settings of an engine's presets, side by side. */
export function PresetParams({ engine }: { engine: EngineId }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const presets = presetsFor(engine);
  return (
    <Card title={t("strategyFrame.paramsTitle")}>
      <AutoTable
        testID={`strategy-frame-params-${engine}`}
        columns={[
          { head: t("strategyFrame.paramCol") },
          ...presets.map(({ tier }) => ({ head: t(`strategy.preset.${tier}`), right: true })),
        ]}
        rows={shownParams(t, engine).map(({ key, label, textOf }) => ({
          key,
          cells: [
            <TableText key="name" numberOfLines={2}>
              {inTwoLines(label, 15)}
            </TableText>,
            ...presets.map(({ params }) => textOf(params)),
          ],
        }))}
      />
      <Text style={page.note}>
        {joinSentences(t("strategyFrame.paramsNote"), t("strategyCenter.customNote"))}
      </Text>
    </Card>
  );
}
