import { Tag, type Theme, useTheme } from "../../ui";

/** What a tag says with its colour; empty for nothing. */
export type Tone = "" | "gold" | "green" | "blue" | "red";

interface ToneTagProps {
  tone: Tone;
  /** With a dot before the text. */
  dot?: boolean;
  /** Of the text. */
  size?: 10 | 11;
  testID?: string;
  children: string;
}

/** A few words on one line, coloured by what they say. */
export function ToneTag({ tone, dot = false, size = 11, testID, children }: ToneTagProps) {
  const [backgroundColor, color] = TAG_COLORS[useTheme().theme][tone];
  return (
    <Tag
      testID={testID}
      dot={dot && color}
      lines={1}
      style={{ borderWidth: 0, backgroundColor }}
      textStyle={{ color, fontSize: size, lineHeight: size + 4 }}
    >
      {children}
    </Tag>
  );
}

/** Fill and text. */
const TAG_COLORS: Record<Theme, Record<Tone, [string, string]>> = {
  dark: {
    "": ["#262b32", "#b1b5bd"],
    gold: ["#3d321b", "#debb72"],
    green: ["#193328", "#68c58a"],
    blue: ["#1c2e3a", "#75adca"],
    red: ["#3f252c", "#e69099"],
  },
  light: {
    "": ["#f5f5f5", "#929292"],
    gold: ["#fff4dc", "#b8832b"],
    green: ["#e9f8ef", "#25a653"],
    blue: ["#eaf5fb", "#5598b9"],
    red: ["#fff0f1", "#f34f5b"],
  },
};
