import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../../bots/catalog";
import type { ResumeMode } from "../../../pilot/pilotSession";
import { pageSheets, Tappable, text, themed, useSheet } from "../../../ui";

interface ModeChoiceProps {
  engine: EngineId;
  mode: ResumeMode;
  onChange(mode: ResumeMode): void;
}

/** Whether open positions stay or are closed before a run goes on. */
export function ModeChoice({ engine, mode, onChange }: ModeChoiceProps) {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={t("resume.modeTitle")}>
      {(["keep", "flat"] as const).map((id) => (
        <Tappable
          key={id}
          testID={`pilot-mode-${id}`}
          accessibilityRole="radio"
          accessibilityLabel={t(`mode.${id}`)}
          accessibilityHint={t(`modeHint.${id}.${engine}`)}
          aria-checked={id === mode}
          onPress={() => onChange(id)}
          style={sheet.choice}
        >
          <View style={[sheet.ring, id === mode && sheet.chosen]}>
            {id === mode && <View style={sheet.dot} />}
          </View>
          <View style={sheet.texts}>
            <Text style={sheet.name}>{t(`mode.${id}`)}</Text>
            <Text style={page.smallPrint}>{t(`modeHint.${id}.${engine}`)}</Text>
          </View>
        </Tappable>
      ))}
    </View>
  );
}

const sheets = themed((c) => ({
  choice: { flexDirection: "row", gap: 10, paddingVertical: 6 },
  ring: {
    alignItems: "center",
    justifyContent: "center",
    width: 16,
    height: 16,
    marginTop: 1,
    borderWidth: 1,
    borderColor: c.borderStrong,
    borderRadius: 8,
  },
  chosen: { borderColor: c.brandPrimary },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: c.brandPrimary },
  texts: { flex: 1 },
  name: { ...text(13, c.textPrimary), lineHeight: 18 },
}));
