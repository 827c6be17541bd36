import type { ReactNode } from "react";
import { Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";

interface ModalLayerProps {
  /** What a browser's screen reader calls the layer; a phone's goes to the first text in it. */
  label: string;
  /** Asked for by the back button, and by a press beside the content where there is a backdrop. */
  onClose(): void;
  /** The colour that dims the screen behind; none for a layer that fills the screen. */
  backdrop?: string;
  /** What the backdrop says to a screen reader; without it the backdrop is silent. */
  backdropLabel?: string;
  /** Places the content in the layer. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A layer over the whole window, the status bar included, for as long as it is drawn. */
export function ModalLayer({
  label,
  onClose,
  backdrop,
  backdropLabel,
  style,
  children,
}: ModalLayerProps) {
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      accessibilityLabel={label}
      onRequestClose={onClose}
    >
      <GestureHandlerRootView style={[styles.layer, style]}>
        {backdrop &&
          (backdropLabel ? (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={backdropLabel}
              onPress={onClose}
              style={[StyleSheet.absoluteFill, { backgroundColor: backdrop }]}
            />
          ) : (
            // Not a button, which would take the focus from the content.
            <View
              aria-hidden
              onStartShouldSetResponder={() => true}
              onResponderRelease={onClose}
              style={[StyleSheet.absoluteFill, { backgroundColor: backdrop }]}
            />
          ))}
        {children}
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({ layer: { flex: 1 } });
