import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { SimEvent } from "../../../bots/journal/journal";
import { readPaperBots, useBots } from "../../../data/useBots";
import { asOneOf } from "../../../platform/fields";
import { LongList, pageSheets, useSheet } from "../../../ui";
import { utcStamp } from "../../../ui/format";
import { type BookFilter, isEventShown } from "./bookFilter";
import { Entry } from "./Entry";

const KINDS = [
  "create",
  "start",
  "pause",
  "resume",
  "addFunds",
  "updateParams",
  "stop",
  "close",
] as const;

interface SimHistoryProps {
  events: SimEvent[];
  filter: BookFilter;
}

/** What was done to the bots on simulated money. */
export function SimHistory({ events, filter }: SimHistoryProps) {
  const t = useTranslations("account.center");
  const page = useSheet(pageSheets);
  const { bots } = useBots(readPaperBots);
  const shown = events.filter((event) => isEventShown(event, filter));
  const nameOf = (id: string) => bots.find((bot) => bot.id === id)?.name;
  const kindOf = (kind: string) => {
    const known = asOneOf(kind, KINDS);
    return known ? t(`kind.${known}`) : kind;
  };
  return (
    <View testID="sim-journal" style={{ gap: 8 }}>
      {shown.length === 0 && (
        <Text style={page.note}>{t(events.length === 0 ? "simHistoryEmpty" : "filterEmpty")}</Text>
      )}
      <LongList entries={shown}>
        {({ id, botId, kind, atUtc, amount, position, realizedPnl }) => (
          <Entry
            testID={`sim-event-${id}`}
            title={`${t(kind === "close" ? "simFill" : "simAction")} · ${kindOf(kind)}`}
            lines={[
              utcStamp(atUtc / 1000),
              [nameOf(botId), botId].filter(Boolean).join(" · "),
              kind === "pause" && t("pauseNotClose"),
              kind === "addFunds" && `${t("fundsNotPnl")} ${amount ?? ""}`,
              position &&
                kind === "close" &&
                [position.symbol, position.direction, `${t("simPnl")}: ${realizedPnl ?? ""}`]
                  .filter(Boolean)
                  .join(" · "),
            ]}
          />
        )}
      </LongList>
    </View>
  );
}
