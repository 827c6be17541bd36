import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useKeyboardHeight } from "../platform/keyboardHeight";
import { sentence, themed, useSheet } from "../ui";

const SHOWN_MS = 3200;

/** The line of text to show, if any, and what shows another for a moment. */
export function useToast(): [string | undefined, (text: string) => void] {
  // A new record for each call, so that the same text shown again starts its time anew.
  const [toast, setToast] = useState<{ text: string } | null>(null);
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(null), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [toast]);
  return [toast?.text, (text) => setToast({ text })];
}

/** A line of text above the tabs that lets every touch through. */
export function Toast({ text }: { text?: string }) {
  const sheet = useSheet(sheets);
  const { bottom } = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  // The place stays, since only what changes in it is spoken.
  return (
    <View
      accessibilityLiveRegion="polite"
      style={[sheet.place, { bottom: Math.max(80 + bottom, 16 + keyboardHeight) }]}
    >
      {text !== undefined && (
        <View style={sheet.box}>
          <Text style={sheet.text}>{text}</Text>
        </View>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  place: { position: "absolute", alignSelf: "center", maxWidth: "90%", pointerEvents: "none" },
  box: {
    paddingVertical: 11,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: c.ink,
    boxShadow: "0px 6px 20px rgba(0,0,0,0.28)",
  },
  text: { ...sentence(13, c.surface), textAlign: "center" },
}));
