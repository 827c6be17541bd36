import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { returnPctOf } from "../../pilot/pilotLog";
import type { PilotSession } from "../../pilot/pilotSession";
import { changeTone, figures, text, themed, useSheet, useTokens } from "../../ui";
import { formatSignedPct } from "../../ui/format";

/** What an engine's card says of its practice run, if it has one. */
export function EngineRun({ run }: { run: PilotSession | null }) {
  const t = useTranslations("pilot.cardStatus");
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  if (!run) return <Text style={sheet.status}>{t("none")}</Text>;
  const result = returnPctOf(run);
  return (
    <View style={sheet.row}>
      <Text style={[sheet.status, sheet[run.status]]}>{t(run.status)}</Text>
      <Text style={[sheet.result, { color: tokens[changeTone(result, "textPrimary")] }]}>
        {formatSignedPct(result)}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: 8 },
  status: { ...text(11, c.textSecondary), lineHeight: 16 },
  running: { color: c.gain },
  paused: { color: c.brandPrimary },
  result: { ...text(11), ...figures, lineHeight: 16 },
}));
