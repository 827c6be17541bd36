import { Text } from "react-native";
import { sentence, themed, useSheet } from "../ui";

/** A remark in a box of its own at the end of a dialog's body. */
export function DialogNote({ children }: { children: string }) {
  return <Text style={useSheet(sheets).note}>{children}</Text>;
}

const sheets = themed((c, pick) => ({
  note: {
    ...sentence(11.5, c.textSecondary),
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: pick("#1b222b", "#f7f7f8"),
  },
}));
