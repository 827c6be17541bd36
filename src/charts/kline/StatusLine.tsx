/*
 * Picks one message from three inputs, in this order: a refresh of data that isn't stale, then
 * staleness, then the status itself. Retry stands beside a message unless a refresh already runs.
 */
import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { Btn, text, themed, useSheet } from "../../ui";
import type { KlineLabels } from "./useKlineLabels";

export type KlineStatus = "loading" | "loaded" | "empty" | "error" | "unavailable" | "insufficient";

interface StatusLineProps {
  status: KlineStatus;
  stale: boolean;
  refreshing: boolean;
  labels: KlineLabels;
  onRetry(): void;
}

/** Says below the bars that they aren't current; nothing while all is well. */
export function StatusLine({ status, stale, refreshing, labels, onRetry }: StatusLineProps) {
  const sheet = useSheet(sheets);
  const usual = status === "loaded" ? null : labels[status];
  // Comes first, so even an error gives way to it while a new attempt runs; stale data keeps its
  // warning, but without the retry.
  if (refreshing && !stale) return <Refreshing label={labels.refreshing} />;
  const said = stale ? labels.stale : usual;
  if (!said) return null;
  const isBad = stale || status === "error";
  const canRetry = !refreshing && (stale || status !== "loaded");
  return (
    <View style={sheet.line}>
      <Text style={isBad ? sheet.bad : sheet.said}>{said}</Text>
      {canRetry && <Btn kind="link" label={labels.retry} onPress={onRetry} />}
    </View>
  );
}

/** Most refreshes are over before anybody wonders about them. */
function Refreshing({ label }: { label: string }) {
  const sheet = useSheet(sheets);
  const [isLong, setIsLong] = useState(false);
  // Runs once for each mount: nothing shows for the first second, and a refresh that ends sooner
  // takes the component away and clears the timer.
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), 1000);
    return () => clearTimeout(timer);
  }, []);
  return isLong && <Text style={sheet.said}>{label}</Text>;
}

const sheets = themed((c) => ({
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  said: text(11, c.textSecondary),
  bad: text(11, c.loss),
}));
