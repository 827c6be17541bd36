import { ScrollView, Text, View } from "react-native";
import { useLocale } from "use-intl";
import { dayLabel } from "../../market/clock/siteDay";
import { figures, Tappable, text, themed, useSheet } from "../../ui";
import type { PredictBucket } from "./predictBatch";

interface WindowTabsProps {
  buckets: PredictBucket[];
  shown: PredictBucket | undefined;
  /** Hears every press, also on the tab that is shown. */
  onShow(key: string): void;
}

/** A tab for each time window. */
export function WindowTabs({ buckets, shown, onShow }: WindowTabsProps) {
  const locale = useLocale();
  const sheet = useSheet(sheets);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="tablist"
      testID="predict-tabs"
      style={sheet.tabs}
      contentContainerStyle={sheet.row}
    >
      {buckets.map((bucket) => {
        const lit = bucket === shown;
        return (
          <Tappable
            key={bucket.key}
            testID={`predict-tab-${bucket.key}`}
            accessibilityRole="tab"
            aria-selected={lit}
            onPress={() => onShow(bucket.key)}
            style={[sheet.tab, lit && sheet.lit]}
          >
            <View style={sheet.line}>
              <Text style={[sheet.label, lit && sheet.litText]}>{bucket.label[locale]}</Text>
              {bucket.topics.length > 0 && (
                <View style={sheet.badge}>
                  <Text style={sheet.count}>{bucket.topics.length}</Text>
                </View>
              )}
            </View>
            <Text style={[sheet.window, lit && sheet.litText]}>{windowText(bucket, locale)}</Text>
          </Tappable>
        );
      })}
    </ScrollView>
  );
}

/** The days that a window spans; of a long one the year. */
function windowText({ key, windowStart, windowEnd }: PredictBucket, locale: string): string {
  const from = dayLabel(windowStart, locale);
  if (key === "tomorrow") return from;
  if (key === "this_week") return `${from}–${dayLabel(windowEnd, locale)}`;
  return windowStart?.slice(0, 4) ?? "—";
}

const sheets = themed((c) => ({
  tabs: { flexGrow: 0, borderBottomWidth: 1, borderColor: c.borderSubtle },
  row: { gap: 4 },
  tab: {
    alignItems: "center",
    gap: 3,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderBottomWidth: 2,
    borderColor: "transparent",
  },
  lit: { borderColor: c.brandPrimary },
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  label: text(13, c.textSecondary, "600"),
  litText: { color: c.brandPrimary },
  window: { ...text(11, c.textSecondary), ...figures },
  badge: {
    alignItems: "center",
    justifyContent: "center",
    minWidth: 16,
    paddingVertical: 2,
    paddingHorizontal: 4,
    borderRadius: 99,
    backgroundColor: c.brandPrimary,
  },
  count: { ...text(10, c.onBrand, "600"), ...figures },
}));
