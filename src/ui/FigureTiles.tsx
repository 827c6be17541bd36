import type { ComponentProps } from "react";
import { View } from "react-native";
import { type ThemeTokens, useTokens } from "./colors";
import { Figure } from "./Figure";
import { Pairs } from "./Pairs";
import { pageSheets } from "./pageSheets";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

export interface FigureTile
  extends Pick<
    ComponentProps<typeof Figure>,
    "label" | "value" | "size" | "note" | "noteLines" | "hint"
  > {
  /** Names the tile; its value has the same name with "-value". */
  id: string;
  /** Of the value. */
  tone?: keyof ThemeTokens;
}

/** Figures in boxes of equal width, two to a row. */
export function FigureTiles({ tiles, testID }: { tiles: readonly FigureTile[]; testID?: string }) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  return (
    <Pairs gap={8} testID={testID}>
      {tiles.map(({ id, tone = "textPrimary", ...figure }) => (
        <View key={id} testID={id} style={[page.outline, sheet.tile]}>
          <Figure {...figure} tone={tokens[tone]} testID={`${id}-value`} />
        </View>
      ))}
    </Pairs>
  );
}

const sheets = themed((c) => ({
  tile: { flexGrow: 1, padding: 12, backgroundColor: c.bgSurface },
}));
