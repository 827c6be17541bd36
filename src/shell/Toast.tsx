import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useKeyboardHeight } from "../platform/keyboardHeight";
import { sentence, themed, useSheet } from "../ui";

const SHOWN_MS = 3200;

/** A new record for each call, so that the same text shown again starts its time anew. */
export interface ToastText {
  text: string;
}

/** A line of text above the tabs that goes by itself and lets every touch through. */
export function Toast({ toast, bottomInset }: { toast: ToastText | null; bottomInset: number }) {
  const sheet = useSheet(sheets);
  const keyboardHeight = useKeyboardHeight();
  const [ended, setEnded] = useState<ToastText | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setEnded(toast), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [toast]);
  // The place stays, since only what changes in it is spoken.
  return (
    <View
      accessibilityLiveRegion="polite"
      style={[sheet.place, { bottom: Math.max(80 + bottomInset, 16 + keyboardHeight) }]}
    >
      {toast && toast !== ended && (
        <View style={sheet.box}>
          <Text style={sheet.text}>{toast.text}</Text>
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
