import { type ReactNode, useRef } from "react";
import { type GestureResponderEvent, type HostInstance, StyleSheet, View } from "react-native";
import { beginTouch, endTap } from "./doubleTap";

const spotOf = ({ nativeEvent }: GestureResponderEvent) => ({
  x: nativeEvent.pageX,
  y: nativeEvent.pageY,
  ms: nativeEvent.timestamp,
});

/**
 * Stands around all that can be pressed, dialogs included, and takes the second tap of a double one
 * unless that reaches what the first one hit. Scrolling and gestures are the phone's own and go on.
 */
export function TapGuard({ children }: { children: ReactNode }) {
  const hasMissed = useRef(false);
  return (
    <View
      style={styles.app}
      onStartShouldSetResponderCapture={(event) => {
        hasMissed.current = beginTouch(spotOf(event), event.target as HostInstance);
        return hasMissed.current;
      }}
      onTouchEndCapture={(event) => endTap(spotOf(event), hasMissed.current)}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
