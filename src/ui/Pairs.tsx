import { Children, isValidElement, type ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { HeadBeside, type LabelledProps } from "./form/Labelled";
import { ReadTogether } from "./ReadTogether";

/** From this scale on a phone has no room for two texts side by side. */
const LARGE_FONT = 1.4;

interface PairsProps {
  /** Between the items. */
  gap?: number;
  testID?: string;
  children: ReactNode;
}

/**
 * Two to a row and equally high, the controls of two fields too; a last one by itself keeps to its half.
 * In a large font each has a row of its own.
 */
export function Pairs({ gap = 10, testID, children }: PairsProps) {
  const isLarge = useWindowDimensions().fontScale >= LARGE_FONT;
  const width = isLarge ? "100%" : "50%";
  const items = Children.toArray(children);
  return (
    <View testID={testID} style={[styles.rows, { margin: -gap / 2 }]}>
      {Children.map(items, (child, index) => (
        <ReadTogether style={{ width, padding: gap / 2 }}>
          <HeadBeside value={isLarge ? null : headOf(items[index % 2 ? index - 1 : index + 1])}>
            {child}
          </HeadBeside>
        </ReadTogether>
      ))}
    </View>
  );
}

/** What a field shows above its control. */
function headOf(item: ReactNode): LabelledProps | null {
  return isValidElement<LabelledProps>(item) && item.props.label ? item.props : null;
}

const styles = StyleSheet.create({
  rows: { flexDirection: "row", flexWrap: "wrap" },
});
