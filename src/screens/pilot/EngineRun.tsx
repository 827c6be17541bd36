import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { returnPctOf } from "../../pilot/pilotLog";
import type { PilotSession } from "../../pilot/pilotSession";
import { changeTone, figures, sentence, themed, useSheet, useTokens } from "../../ui";
import { formatSignedPct } from "../../ui/format";

/** What an engine's card says of its practice run, if it has one. */
export function EngineRun({ run }: { run: PilotSession | null }) {
  const t = useTranslations("pilot.cardStatus");
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  if (!run) return <Text style={sheet.text}>{t("none")}</Text>;
  const result = returnPctOf(run);
  return (
    // Two lines, whatever the status, so that nothing moves when it changes.
    <View>
      <Text style={[sheet.text, sheet[run.status]]}>{t(run.status)}</Text>
      <Text style={[sheet.text, { color: tokens[changeTone(result, "textPrimary")] }]}>
        {formatSignedPct(result)}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  text: { ...sentence(11, c.textSecondary), ...figures },
  running: { color: c.gain },
  paused: { color: c.brandPrimary },
}));
