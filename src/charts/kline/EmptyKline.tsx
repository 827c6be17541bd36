/*
 * Covers the chart's area with a message that is looked up in the labels by status. An icon goes
 * with it while loading, and a button to try again otherwise.
 */
import { Text, View } from "react-native";
import { Btn, Lucide, text, themed, useSheet, useTokens } from "../../ui";
import type { KlineStatus } from "./StatusLine";
import type { KlineLabels } from "./useKlineLabels";

interface EmptyKlineProps {
  /**
   * Doubles as a key of `labels`, except for "loaded": that means the request went well but
   * brought no bars, so the text for "empty" is shown, along with the retry button.
   */
  status: KlineStatus;
  labels: KlineLabels;
  onRetry(): void;
}

/** Stands in for the bars while there are none. */
export function EmptyKline({ status, labels, onRetry }: EmptyKlineProps) {
  const sheet = useSheet(sheets);
  const { textMuted } = useTokens();
  const isLoading = status === "loading";
  return (
    <View style={sheet.empty}>
      {isLoading && <Lucide name="RefreshCw" width={18} color={textMuted} />}
      <Text style={sheet.text}>{labels[status === "loaded" ? "empty" : status]}</Text>
      {!isLoading && <Btn label={labels.retry} onPress={onRetry} style={sheet.retry} />}
    </View>
  );
}

/**
 * Lies over the area instead of taking up room in it, as `KlineChart` may still draw the axes of
 * earlier bars beneath.
 */
const sheets = themed((c) => ({
  empty: {
    position: "absolute",
    inset: 0,
    alignItems: "center",
    justifyContent: "center",
    gap: 10,
  },
  text: { ...text(12, c.textSecondary), textAlign: "center" },
  retry: { alignSelf: "center" },
}));
