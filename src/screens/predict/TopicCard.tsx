import { useState } from "react";
import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { dayLabel } from "../../market/clock/siteDay";
import { Opener, pageSheets, Tag, text, themed, useSheet, useTokens } from "../../ui";
import { Basket } from "./Basket";
import { DirectionCard } from "./DirectionCard";
import type { PredictDirection, PredictTopic } from "./predictBatch";

interface TopicCardProps {
  topic: PredictTopic;
  open: boolean;
  onToggle(): void;
}

/** An event that opens to its outcomes; picking one shows its baskets. */
export function TopicCard({ topic, open, onToggle }: TopicCardProps) {
  const t = useTranslations("predict");
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  const [picked, setPicked] = useState<PredictDirection | null>(null);
  // New predictions tell of the same outcomes in any order.
  const direction =
    topic.directions.find((outcome) => outcome === picked) ??
    topic.directions.find(({ label }) => label.en === picked?.label.en);
  const headline = topic.headline[locale];
  const subtitle = topic.subtitle[locale];
  return (
    <View testID="predict-topic" style={page.panel}>
      <Opener open={open} onPress={onToggle} style={sheet.head}>
        <Text aria-hidden numberOfLines={1} maxFontSizeMultiplier={1} style={sheet.icon}>
          {topic.icon}
        </Text>
        <View style={sheet.texts}>
          <Text style={sheet.title}>{topic.title[locale]}</Text>
          {subtitle !== "" && <Text style={page.note}>{subtitle}</Text>}
          <View style={sheet.facts}>
            {headline !== "" && <Tag tone={brandPrimary}>{headline}</Tag>}
            <Text testID="predict-event-date" style={page.smallPrint}>
              {t("eventDate", { date: dayLabel(topic.eventDate, locale) })}
            </Text>
          </View>
        </View>
      </Opener>
      {open && (
        <View testID="predict-topic-body" style={sheet.body}>
          <Text style={page.sectionTitle}>{t("selectDirection")}</Text>
          <View style={sheet.outcomes}>
            {topic.directions.map((outcome, at) => (
              <DirectionCard
                // biome-ignore lint/suspicious/noArrayIndexKey: two may have the same label
                key={at}
                d={outcome}
                on={outcome === direction}
                onPick={() => setPicked(outcome === direction ? null : outcome)}
              />
            ))}
          </View>
          {direction ? (
            <>
              <Basket side="long" items={direction.longPkg} />
              {direction.longPkg.length > 0 && direction.shortPkg.length > 0 && (
                <View style={page.rule} />
              )}
              <Basket side="short" items={direction.shortPkg} />
            </>
          ) : (
            <Text style={[page.paragraph, sheet.hint]}>{t("pickHint")}</Text>
          )}
        </View>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  head: { paddingVertical: 14, paddingHorizontal: 16 },
  /** Some signs are drawn in the colour of a text. */
  icon: {
    width: 32,
    fontSize: 24,
    lineHeight: 30,
    textAlign: "center",
    color: c.textPrimary,
  },
  texts: { flex: 1, gap: 4 },
  title: { ...text(15, c.textPrimary, "600"), lineHeight: 21 },
  facts: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8, marginTop: 2 },
  body: { gap: 14, paddingHorizontal: 16, paddingBottom: 16 },
  outcomes: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  hint: { paddingVertical: 12, textAlign: "center" },
}));
