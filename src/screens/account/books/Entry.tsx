import { Text, View } from "react-native";
import { figures, pageSheets, sentence, text, themed, useSheet } from "../../../ui";

interface EntryProps {
  title: string;
  /** What it came to, at the title's right. */
  result?: string;
  /** Empty ones are left out. */
  lines: (string | false | null | undefined)[];
  testID: string;
}

/** One thing in a book: a position, an order, an action. */
export function Entry({ title, result, lines, testID }: EntryProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View accessible testID={testID} style={[page.outline, sheet.entry]}>
      <View style={sheet.head}>
        <Text style={sheet.title}>{title}</Text>
        {result && <Text style={[sheet.title, figures]}>{result}</Text>}
      </View>
      <Text style={sheet.lines}>{lines.filter(Boolean).join("\n")}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  entry: { gap: 4, padding: 12 },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "space-between",
    columnGap: 12,
  },
  title: { ...text(13, c.textPrimary, "500"), lineHeight: 18 },
  lines: { ...sentence(12, c.textSecondary), ...figures },
}));
