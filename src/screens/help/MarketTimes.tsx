import { Text, View } from "react-native";
import { useFormatter, useTimeZone, useTranslations } from "use-intl";
import { currentOrNextDailyBreak, currentOrNextWeekend } from "../../market/clock/marketHours";
import { useSiteNow } from "../../market/clock/useSiteNow";
import { figures, pageSheets, Tag, text, themed, useShare, useSheet, useTokens } from "../../ui";

const CLOCK = { hour: "2-digit", minute: "2-digit", hourCycle: "h23" } as const;
const DAY_AND_CLOCK = { weekday: "short", day: "numeric", month: "short", ...CLOCK } as const;

/** When the markets close and open next, on the clock of the phone. */
export function MarketTimes() {
  const t = useTranslations("help.hours");
  const format = useFormatter();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  // A large font leaves no room for the time beside it.
  const labelShare = useShare(40);
  const now = useSiteNow(60_000);
  const { closeMs, fxReopenMs, metalsReopenMs } = currentOrNextWeekend(now);
  const { startMs, endMs } = currentOrNextDailyBreak(now);
  const long = (ms: number) => format.dateTime(ms, DAY_AND_CLOCK);
  const rows = [
    { id: "close", label: t("close"), value: long(closeMs), active: now >= closeMs },
    { id: "fx-open", label: t("fxOpen"), value: long(fxReopenMs) },
    { id: "metals-open", label: t("metalsOpen"), value: long(metalsReopenMs) },
    {
      id: "break",
      label: t("break"),
      value: `${long(startMs)} – ${format.dateTime(endMs, CLOCK)}`,
      active: now >= startMs,
    },
  ];
  return (
    <View testID="help-market-times" style={[page.outline, sheet.table]}>
      <Text style={[page.partTitle, sheet.head]}>
        {t("tableTitle", { zone: useTimeZone() ?? "…" })}
      </Text>
      {rows.map(({ id, label, value, active }) => (
        <View key={id} accessible testID={`help-time-${id}`} style={sheet.row}>
          <Text style={[page.note, labelShare]}>{label}</Text>
          {active && <Tag tone={brandPrimary}>{t("inProgress")}</Tag>}
          <Text style={sheet.value}>{value}</Text>
        </View>
      ))}
    </View>
  );
}

const sheets = themed((c) => ({
  table: { overflow: "hidden" },
  head: { padding: 12, lineHeight: 16, backgroundColor: c.bgElevated },
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignContent: "center",
    alignItems: "center",
    columnGap: 12,
    rowGap: 4,
    // Has room for the time below label and tag, so that nothing moves when the tag comes or goes.
    minHeight: 56,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderColor: c.borderSubtle,
  },
  value: {
    ...text(12, c.textPrimary, "500"),
    ...figures,
    maxWidth: "100%",
    marginLeft: "auto",
    textAlign: "right",
  },
}));
