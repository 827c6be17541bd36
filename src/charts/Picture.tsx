import type { ReactNode } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { Svg } from "react-native-svg";
import { asImage } from "./asImage";

interface PictureProps {
  /** Of the space that the shapes are placed in. */
  width: number;
  height: number;
  /** Told to a screen reader. */
  label?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A drawing that keeps its height and is stretched to the width of its place, texts too. */
export function Picture({ width, height, label, testID, style, children }: PictureProps) {
  return (
    <View {...asImage(label)} style={[{ height }, style]}>
      <Svg
        testID={testID}
        width="100%"
        height="100%"
        viewBox={`0 0 ${width} ${height}`}
        preserveAspectRatio="none"
      >
        {children}
      </Svg>
    </View>
  );
}

/** For a line of a `Picture` that stays as wide as it is, however far its ends are stretched. */
export const STEADY_LINE = { fill: "none", vectorEffect: "non-scaling-stroke" } as const;
