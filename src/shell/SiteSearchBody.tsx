import { useState } from "react";
import { ScrollView, Text, useWindowDimensions, View } from "react-native";
import { useTranslations } from "use-intl";
import { useKeyboardHeight } from "../platform/keyboardHeight";
import { figures, Input, Tappable, text, themed, useSheet } from "../ui";
import { type SearchItem, searchSite } from "./searchSite";

interface SiteSearchBodyProps {
  items: SearchItem[];
  onPick(item: SearchItem): void;
}

export function SiteSearchBody({ items, onPick }: SiteSearchBodyProps) {
  const t = useTranslations();
  const styles = useSheet(sheets);
  const room = useWindowDimensions().height - useKeyboardHeight();
  const [query, setQuery] = useState("");
  const groups = searchSite(items, query);
  const pickFirst = () => {
    const first = groups[0]?.items[0];
    if (first) onPick(first);
  };
  return (
    <View style={styles.search}>
      <Input
        testID="site-search-input"
        accessibilityLabel={t("search.aria")}
        placeholder={t("search.placeholder")}
        autoFocus
        returnKeyType="search"
        value={query}
        onChangeText={setQuery}
        onSubmitEditing={pickFirst}
        style={styles.input}
      />
      <ScrollView
        testID="site-search-results"
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        // Always as high, so that the field stays where it is while the results change.
        style={{ height: Math.min(room * 0.6, 460) }}
      >
        {groups.length === 0 && <Text style={styles.empty}>{t("search.empty")}</Text>}
        {groups.map(({ group, items: found }) => (
          <View key={group}>
            <Text accessibilityRole="header" style={styles.heading}>
              {t(`search.group.${group}`)}
            </Text>
            {found.map((item) => (
              <ResultRow key={item.id} item={item} onPress={() => onPick(item)} />
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

function ResultRow({ item, onPress }: { item: SearchItem; onPress(): void }) {
  const styles = useSheet(sheets);
  const { group, id, title, subtitle, aside } = item;
  return (
    <Tappable
      testID={`search-${group}-${id}`}
      accessibilityRole="link"
      onPress={onPress}
      style={styles.row}
    >
      <View style={styles.words}>
        <Text style={styles.title}>{title}</Text>
        {subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      </View>
      {aside && (
        <Text numberOfLines={1} style={styles.aside}>
          {aside}
        </Text>
      )}
    </Tappable>
  );
}

const sheets = themed((c) => ({
  search: { gap: 10 },
  input: {
    height: 44,
    marginTop: 4,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: c.fieldBorder,
    borderRadius: 8,
    backgroundColor: c.fieldFill,
    color: c.ink,
  },
  empty: { ...text(13, c.textSecondary), paddingVertical: 28, textAlign: "center" },
  heading: {
    ...text(11, c.textSecondary, "600"),
    paddingTop: 12,
    paddingBottom: 4,
    paddingHorizontal: 8,
  },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 44,
    paddingVertical: 7,
    paddingHorizontal: 8,
    borderRadius: 8,
  },
  words: { flex: 1, gap: 2 },
  title: { ...text(13.5, c.ink, "500"), lineHeight: 18 },
  subtitle: { ...text(11.5, c.textSecondary), lineHeight: 15 },
  aside: { ...text(12, c.textSecondary), ...figures, flexShrink: 0, maxWidth: "50%" },
}));
