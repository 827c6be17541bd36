import { View } from "react-native";
import { type ThemeTokens, useTokens } from "./colors";
import { Figure } from "./Figure";
import { Pairs } from "./Pairs";
import { pageSheets } from "./pageSheets";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

export interface FigureTile {
  /** Names the tile; its value has the same name with "-value". */
  id: string;
  label: string;
  value: string;
  /** Of the value. */
  tone?: keyof ThemeTokens;
  /** The value's size, where it is words. */
  size?: number;
  /** What a screen reader adds. */
  hint?: string;
}

/** Figures in boxes of equal width, two to a row. */
export function FigureTiles({ tiles, testID }: { tiles: readonly FigureTile[]; testID?: string }) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  return (
    <Pairs gap={8} testID={testID}>
      {tiles.map(({ id, label, value, tone = "textPrimary", size, hint }) => (
        <View
          key={id}
          testID={id}
          accessible
          accessibilityHint={hint}
          style={[page.outline, sheet.tile]}
        >
          <Figure
            label={label}
            value={value}
            tone={tokens[tone]}
            size={size}
            testID={`${id}-value`}
          />
        </View>
      ))}
    </Pairs>
  );
}

const sheets = themed((c) => ({
  tile: { flexGrow: 1, padding: 12, backgroundColor: c.bgSurface },
}));
