import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../../engine/catalog";
import { defaultDecimals } from "../../../market/symbols";
import type { PilotLogEntry } from "../../../pilot/pilotSession";
import {
  Card,
  changeTone,
  figures,
  pageSheets,
  text,
  themed,
  useLocalTime,
  useSheet,
  useTokens,
} from "../../../ui";
import { formatSignedPct } from "../../../ui/format";
import { useChangeTexts } from "../steering/useChangeTexts";

interface PilotLogCardProps {
  /** Oldest first. */
  log: PilotLogEntry[];
  engine: EngineId;
  symbol: string;
  toUtc(brokerSec: number): number;
}

const SHOWN_ENTRIES = 30;

/** Where a run stopped and how it went on, with the result at each of these moments. */
export function PilotLogCard({ log, engine, symbol, toUtc }: PilotLogCardProps) {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const localTime = useLocalTime();
  const textsOf = useChangeTexts(engine, symbol);

  const textOf = (entry: PilotLogEntry) => {
    const price = entry.price.toFixed(defaultDecimals(symbol));
    if (entry.kind === "start") return t("log.start", { price });
    if (entry.kind === "checkpoint") {
      return t("log.checkpoint", { price, reason: t(`reasonShort.${entry.reason}`) });
    }
    const resumed = t("log.resume", { mode: t(`mode.${entry.mode}`) });
    return entry.entry ? `${resumed} · ${t(`entry.${entry.entry}`)}` : resumed;
  };
  const changesOf = (entry: PilotLogEntry) => {
    if (entry.kind !== "resume") return null;
    const changes = entry.changes.map((change) => {
      const { label, from, to } = textsOf(change);
      return `${label} ${from} → ${to}`;
    });
    return changes.length > 0 ? changes.join(" · ") : t("log.noChanges");
  };
  return (
    <Card testID="pilot-log" title={t("log.title")}>
      <View>
        {log
          .slice(-SHOWN_ENTRIES)
          .reverse()
          .map((entry, index, shown) => {
            const changes = changesOf(entry);
            const before = entry.kind === "checkpoint" && shown[index + 1];
            return (
              <View key={entry.seq} accessible style={[sheet.entry, index > 0 && sheet.later]}>
                <View style={sheet.line}>
                  <Text style={sheet.time}>{localTime(toUtc(entry.time))}</Text>
                  <Text style={sheet.time}>
                    {before && `${formatSignedPct(before.returnPct)} → `}
                    <Text
                      style={[
                        sheet.result,
                        { color: tokens[changeTone(entry.returnPct, "textPrimary")] },
                      ]}
                    >
                      {formatSignedPct(entry.returnPct)}
                    </Text>
                  </Text>
                </View>
                <Text style={sheet.text}>{textOf(entry)}</Text>
                {changes && <Text style={page.note}>{changes}</Text>}
              </View>
            );
          })}
      </View>
    </Card>
  );
}

const sheets = themed((c) => ({
  entry: { gap: 2, paddingVertical: 8 },
  later: { borderTopWidth: 1, borderColor: c.rowLine },
  line: { flexDirection: "row", justifyContent: "space-between", gap: 8 },
  time: { ...text(11, c.textSecondary), ...figures, lineHeight: 16 },
  result: { ...text(12, undefined, "500"), ...figures, lineHeight: 16 },
  text: { ...text(12, c.textPrimary), lineHeight: 18 },
}));
