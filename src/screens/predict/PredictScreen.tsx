import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useFormatter, useLocale, useTranslations } from "use-intl";
import { dayInSingapore, dayLabel } from "../../market/clock/siteDay";
import { useSiteNow } from "../../market/clock/useSiteNow";
import { Heading, HeldPlace, pageSheets, StatePanel, useSheet } from "../../ui";
import type { PredictBatch } from "./predictBatch";
import { TopicCard } from "./TopicCard";
import { usePredictBatch } from "./usePredictBatch";
import { WindowTabs } from "./WindowTabs";

/** As is usual in the language: "Jan 1, 2027, 8:00 AM", "2027年1月1日 08:00". */
const dateAndTime = (locale: string) =>
  ({
    year: "numeric",
    month: "short",
    day: "numeric",
    hour: locale === "zh-CN" ? "2-digit" : "numeric",
    minute: "2-digit",
  }) as const;

/** The site's daily predictions: what may happen, and which markets that could move. */
export function PredictScreen() {
  const t = useTranslations("predict");
  const format = useFormatter();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const batch = usePredictBatch();
  const madeMs = batch?.generatedAtMs;
  return (
    <View testID="predict-page" style={[page.content, styles.page]}>
      <Heading
        ofPage
        title={t("title")}
        subtitle={t("subtitle")}
        end={
          typeof madeMs === "number" && (
            <Text testID="predict-generated" style={page.smallPrint}>
              {t("generated", { time: format.dateTime(madeMs, dateAndTime(locale)) })}
            </Text>
          )
        }
      />
      {batch && <Batch batch={batch} />}
      {batch === null && <StatePanel testID="predict-error" note={t("error")} />}
      {batch === undefined && <AwaitedTopics />}
      <Text testID="predict-note" style={[page.smallPrint, styles.note]}>
        {t("disclaimer")}
      </Text>
    </View>
  );
}

function Batch({ batch: { batchDate, buckets } }: { batch: PredictBatch }) {
  const t = useTranslations("predict");
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const today = dayInSingapore(useSiteNow(60_000));
  const [chosen, setChosen] = useState("");
  /** The topic's id: a new batch may tell of the same event. */
  const [open, setOpen] = useState<string | null>(null);
  const shown = buckets.find(({ key }) => key === chosen) ?? buckets[0];
  return (
    <>
      {batchDate && batchDate < today && (
        <View style={[page.panel, styles.old]}>
          <Text testID="predict-old" style={page.note}>
            {t("old", { date: dayLabel(batchDate, locale) })}
          </Text>
        </View>
      )}
      <WindowTabs
        buckets={buckets}
        shown={shown}
        onShow={(key) => {
          setChosen(key);
          setOpen(null);
        }}
      />
      {shown && (
        // Each window has cards of its own, which know what was picked in them.
        <View key={shown.key} testID="predict-content" style={styles.topics}>
          {shown.topics.length === 0 && <StatePanel testID="predict-empty" note={t("empty")} />}
          {shown.topics.map((topic) => (
            <HeldPlace key={topic.id}>
              <TopicCard
                topic={topic}
                open={topic.id === open}
                onToggle={() => setOpen(topic.id === open ? null : topic.id)}
              />
            </HeldPlace>
          ))}
        </View>
      )}
    </>
  );
}

function AwaitedTopics() {
  const page = useSheet(pageSheets);
  const awaited = <View style={[page.panel, styles.awaited]} />;
  return (
    <View testID="predict-loading" aria-busy style={styles.topics}>
      {awaited}
      {awaited}
      {awaited}
      {awaited}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  /** At the page's lower end, where few topics more or less don't move it. */
  note: { marginTop: "auto" },
  old: { paddingVertical: 10, paddingHorizontal: 14 },
  topics: { gap: 12 },
  awaited: { height: 68 },
});
