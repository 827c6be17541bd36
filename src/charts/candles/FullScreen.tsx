import { type ReactNode, useRef, useState } from "react";
import { useWindowDimensions, View } from "react-native";
import { ScrollView } from "react-native-gesture-handler";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ModalLayer, themed, useSheet } from "../../ui";

interface FullScreenProps {
  testID: string;
  /** What a screen reader calls it. */
  label: string;
  inset: number;
  reserve: number;
  onClose(): void;
  /** Draws the content around a chart of some height. */
  children(chartHeight: number): ReactNode;
}

const FULLSCREEN_MIN_HEIGHT = 240;
/** What the layout's rounding may add up to. */
const TOLERANCE = 0.5;

/** Covers the screen with a chart that is as high as the rest of its content allows. */
export function FullScreen({ testID, label, onClose, ...content }: FullScreenProps) {
  const sheet = useSheet(sheets);
  const { top, bottom, left, right } = useSafeAreaInsets();
  const usable = useWindowDimensions().height - top - bottom;
  const clearOfBars = {
    paddingTop: top,
    paddingBottom: bottom,
    paddingLeft: left,
    paddingRight: right,
  };
  return (
    <ModalLayer label={label} onClose={onClose}>
      <View
        testID={testID}
        accessibilityLabel={label}
        accessibilityViewIsModal
        style={[sheet.screen, clearOfBars]}
      >
        <FittedContent key={usable} usable={usable} {...content} />
      </View>
    </ModalLayer>
  );
}

interface FittedContentProps extends Pick<FullScreenProps, "inset" | "reserve" | "children"> {
  usable: number;
}

function FittedContent({ usable, inset, reserve, children }: FittedContentProps) {
  const [chartHeight, setChartHeight] = useState(Math.max(FULLSCREEN_MIN_HEIGHT, usable - reserve));
  const room = useRef(0);
  const needed = useRef(0);

  const shrink = () => {
    const overflow = needed.current - room.current;
    if (room.current === 0 || overflow <= TOLERANCE) return;
    // The next look waits for the layout that this change brings.
    needed.current = 0;
    setChartHeight((height) => Math.max(FULLSCREEN_MIN_HEIGHT, height - overflow));
  };
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => {
        const { height } = nativeEvent.layout;
        // A phone lays a new layer out without the room of its bars first.
        const regained = room.current > 0 ? height - room.current : 0;
        if (regained > 0) setChartHeight((held) => held + regained);
        room.current = height;
        shrink();
      }}
      onContentSizeChange={(_, height) => {
        needed.current = height;
        shrink();
      }}
    >
      <View style={{ padding: inset }}>{children(chartHeight)}</View>
    </ScrollView>
  );
}

const sheets = themed((c) => ({ screen: { flex: 1, backgroundColor: c.bgSurface } }));
