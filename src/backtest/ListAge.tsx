import { type StyleProp, Text, type TextStyle } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { formatBarTime } from "../market/clock/barTime";
import { useSiteNow } from "../market/clock/useSiteNow";
import type { Answer } from "../platform/requests/askAgain";
import { pageSheets, useSheet, useTokens } from "../ui";
import { ageWarning, type ListNotes } from "./ageWarning";

interface ListAgeProps {
  /** While it is awaited, an empty line holds the place. */
  list: Answer<ListNotes>;
  /** The site makes it once a week, not every day. */
  isWeekly?: boolean;
  /** Goes on in the line of the text around it. */
  inline?: boolean;
  /** The warning stands before the time. */
  warningFirst?: boolean;
  style?: StyleProp<TextStyle>;
  /** Begins the identifiers; null for a copy that is never seen, which has none. */
  testPrefix?: string | null;
}

/** When the site made a backtest list, and a warning where it is late with the next. */
export function ListAge({
  list,
  isWeekly,
  inline = false,
  warningFirst = false,
  style,
  testPrefix = "list",
}: ListAgeProps) {
  const t = useTranslations("backtest");
  const locale = useLocale();
  const { note } = useSheet(pageSheets);
  const { loss } = useTokens();
  const now = useSiteNow(60_000);
  const look = [!inline && note, style];
  if (list === undefined) return <Text style={look}> </Text>;
  if (list === null) return null;

  const { generatedAtUtc } = list;
  const { text: time, title } = formatBarTime(generatedAtUtc, "utc", locale);
  const warning = ageWarning(list, now, isWeekly);
  const gap = inline ? "\u00a0· " : "";
  const idOf = (part: string) => (testPrefix === null ? undefined : `${testPrefix}-${part}`);
  const updated = generatedAtUtc > 0 && (
    <Text testID={idOf("updated")} accessibilityHint={title} style={look}>
      {gap + t(isWeekly ? "updatedWeekly" : "updated", { time })}
    </Text>
  );
  const late = warning && (
    <Text testID={idOf(warning)} style={[look, { color: loss }]}>
      {gap + t(warning)}
    </Text>
  );
  return (
    <>
      {warningFirst && late}
      {updated}
      {!warningFirst && late}
    </>
  );
}
