import { createContext, type Ref, useImperativeHandle, useRef } from "react";
import { type HostInstance, ScrollView, type ScrollViewProps, type ViewStyle } from "react-native";

/** Below a field, for what is said about its value. */
const NOTE_ROOM = 56;

/** Hears which field is typed in, and null when it no longer is. */
export const TypingContext = createContext((_field: HostInstance | null) => {});

interface FormScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
  /** How much of its lower end something else lies over. */
  covered?: number;
}

/** A scrolling area that keeps the field in sight that is typed in, also above a keyboard. */
export function FormScroll({ ref, covered = 0, style, children, ...settings }: FormScrollProps) {
  const scroller = useRef<ScrollView>(null);
  const field = useRef<HostInstance>(null);
  useImperativeHandle(ref, () => scroller.current as ScrollView, []);

  function showField() {
    const view = scroller.current?.getNativeScrollRef();
    if (!view || !field.current) return;
    const room = view.getBoundingClientRect();
    const { top, bottom } = field.current.getBoundingClientRect();
    const hidden = Math.min(bottom + NOTE_ROOM - (room.bottom - covered), top - room.top);
    if (hidden > 0) scroller.current?.scrollTo({ y: view.scrollTop + hidden });
  }

  return (
    <ScrollView
      ref={scroller}
      keyboardShouldPersistTaps="handled"
      onLayout={showField}
      onContentSizeChange={showField}
      // From then on the user decides what is in sight.
      onScrollBeginDrag={() => {
        field.current = null;
      }}
      {...settings}
      style={[style, browserScroll(covered)]}
    >
      <TypingContext
        value={(next) => {
          field.current = next;
          showField();
        }}
      >
        {children}
      </TypingContext>
    </ScrollView>
  );
}

/** A browser scrolls to what has the focus by itself. No phone scrolls along with what moves. */
const browserScroll = (covered: number) =>
  ({ scrollPaddingBottom: covered + NOTE_ROOM, overflowAnchor: "none" }) as ViewStyle;
