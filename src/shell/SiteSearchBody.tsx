/*
 * Shows a search field above a list of grouped results. The items to search are built once; each
 * change of the text sets the query, and searchSite works out the groups from both while
 * rendering, so the results are never stored. A pressed row or a submitted field hands an item to
 * onPick, and the parent decides what happens with it.
 */
import { useEffect, useRef, useState } from "react";
import { ScrollView, Text, type TextInput, useWindowDimensions, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../data/useData";
import { useKeyboardHeight } from "../platform/keyboardHeight";
import { figures, Input, Tappable, text, themed, useSheet } from "../ui";
import { buildSearchItems } from "./buildSearchItems";
import { type SearchItem, searchSite } from "./searchSite";

/** Searches what there was to find when it opened, so that no row changes under a finger. */
export function SiteSearchBody({ onPick }: { onPick(item: SearchItem): void }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  // The height the keyboard leaves free. The results below take 60% of it, up to 460: a window of
  // 800 with a keyboard of 300 leaves 500 and gives 300, while without a keyboard 480 is cut to
  // 460.
  const room = useWindowDimensions().height - useKeyboardHeight();
  const provider = useDataValue((data) => data.provider);
  // React runs this function only for the first render, so a later change of provider or language
  // leaves the items as they are until the component is mounted anew.
  const [items] = useState(() => buildSearchItems(t, provider));
  const [query, setQuery] = useState("");
  const groups = searchSite(items, query);
  const field = useRef<TextInput>(null);
  // A phone opens the keyboard only for a field of a layer that has come up.
  useEffect(() => {
    // Waits 300 milliseconds. The cleanup stops the timer if the search is closed sooner, so it
    // doesn't fire after the field is gone.
    const timer = setTimeout(() => field.current?.focus(), 300);
    return () => clearTimeout(timer);
  }, []);
  // Submitting acts like a press on the top row of the first group. Without results it does
  // nothing, and the field keeps its text.
  const pickFirst = () => {
    const first = groups[0]?.items[0];
    if (first) onPick(first);
  };
  // With "handled", a tap on a row counts at once while the keyboard is up; by default the first
  // tap would only close the keyboard.
  return (
    <View style={sheet.search}>
      <Input
        ref={field}
        testID="site-search-input"
        accessibilityLabel={t("search.aria")}
        placeholder={t("search.placeholder")}
        returnKeyType="search"
        value={query}
        onChangeText={setQuery}
        onSubmitEditing={pickFirst}
        style={sheet.input}
      />
      <ScrollView
        testID="site-search-results"
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        // Always as high, so that the field stays where it is while the results change.
        style={{ height: Math.min(room * 0.6, 460) }}
      >
        {groups.length === 0 && <Text style={sheet.empty}>{t("search.empty")}</Text>}
        {groups.map(({ group, items: found }) => (
          <View key={group}>
            <Text accessibilityRole="header" style={sheet.heading}>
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

/**
 * Group and id together form the test ID, so rows of different groups stay apart even if they
 * share an id.
 */
function ResultRow({ item, onPress }: { item: SearchItem; onPress(): void }) {
  const sheet = useSheet(sheets);
  const { group, id, title, subtitle, aside } = item;
  return (
    <Tappable
      testID={`search-${group}-${id}`}
      accessibilityRole="link"
      onPress={onPress}
      style={sheet.row}
    >
      <View style={sheet.words}>
        <Text style={sheet.title}>{title}</Text>
        {subtitle && <Text style={sheet.subtitle}>{subtitle}</Text>}
      </View>
      {aside && (
        <Text numberOfLines={1} style={sheet.aside}>
          {aside}
        </Text>
      )}
    </Tappable>
  );
}

/**
 * words fills the row beside aside. As aside doesn't shrink, its limit of 50% is what keeps a long
 * one from squeezing out the title.
 */
const sheets = themed((c) => ({
  search: { gap: 10 },
  /** With room for the ring of a field in use. */
  input: { marginTop: 4 },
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
