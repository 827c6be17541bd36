import { createContext, type Ref, useImperativeHandle, useRef } from "react";
import { type HostInstance, ScrollView, type ScrollViewProps, type ViewStyle } from "react-native";
import { type PageScroll, PageScrollProvider } from "../frameServices";

/** Below a field, for what is said about its value. */
const NOTE_ROOM = 56;
/** No scroll takes longer. */
const SCROLL_MS = 500;

/** Hears which field is typed in, and null when it no longer is. */
export const TypingContext = createContext((_field: HostInstance | null) => {});

interface FormScrollProps extends ScrollViewProps {
  ref?: Ref<PageScroll>;
  /** How much of its lower end something else lies over. */
  covered?: number;
}

/** A scrolling area that keeps the field in sight that is typed in, also above a keyboard. */
export function FormScroll({ ref, covered = 0, style, children, ...settings }: FormScrollProps) {
  const scroller = useRef<ScrollView>(null);
  const field = useRef<HostInstance>(null);
  /** Where a part that comes into view makes the area stand, and when it surely does. */
  const aim = useRef({ y: 0, reachedMs: 0 });

  function showField() {
    const area = scroller.current?.getNativeScrollRef();
    if (!area || !field.current) return;
    const room = area.getBoundingClientRect();
    const { top, bottom } = field.current.getBoundingClientRect();
    const isMoving = Date.now() < aim.current.reachedMs;
    const ahead = isMoving ? aim.current.y - area.scrollTop : 0;
    const below = bottom + NOTE_ROOM - (room.bottom - covered);
    const hidden = Math.min(below, top - room.top) - ahead;
    if (hidden > 0) scroller.current?.scrollTo({ y: area.scrollTop + ahead + hidden });
  }

  const scroll: PageScroll = {
    toTop: () => scroller.current?.scrollTo({ y: 0, animated: false }),
    bringIntoView(part, room = 0) {
      const area = scroller.current?.getNativeScrollRef();
      if (!area || !part.current) return;
      // Each place may be that of a moment ago, but all are of the same one.
      const { top, height } = area.getBoundingClientRect();
      const wanted = area.scrollTop + part.current.getBoundingClientRect().top - top - room;
      const y = Math.max(0, Math.min(wanted, area.scrollHeight - height));
      aim.current = { y, reachedMs: Date.now() + SCROLL_MS };
      scroller.current?.scrollTo({ y, animated: true });
    },
    scrollBy(distance) {
      const scrolled = scroller.current?.getNativeScrollRef()?.scrollTop ?? 0;
      if (distance) scroller.current?.scrollTo({ y: scrolled + distance, animated: false });
    },
  };
  useImperativeHandle(ref, () => scroll);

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
      <PageScrollProvider value={scroll}>
        <TypingContext
          value={(next) => {
            field.current = next;
            showField();
          }}
        >
          {children}
        </TypingContext>
      </PageScrollProvider>
    </ScrollView>
  );
}

/** A browser scrolls to what has the focus by itself. No phone scrolls along with what moves. */
const browserScroll = (covered: number) =>
  ({ scrollPaddingBottom: covered + NOTE_ROOM, overflowAnchor: "none" }) as ViewStyle;
