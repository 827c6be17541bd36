import { Text, type TextProps } from "react-native";
import { figures, text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";

interface TableTextProps extends Omit<TextProps, "style"> {
  /** The colour, where a figure has one of its own. */
  tone?: string;
}

/** A cell's text, on one line. */
export function TableText({ tone, ...settings }: TableTextProps) {
  const sheet = useSheet(sheets);
  return <Text numberOfLines={1} {...settings} style={[sheet.text, tone && { color: tone }]} />;
}

const sheets = themed((c) => ({
  text: { ...text(12, c.textPrimary), ...figures, lineHeight: 16 },
}));
