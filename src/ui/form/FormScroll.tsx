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
  /** Where the last scroll leads to. */
  const aim = useRef({ y: 0, reachedMs: 0 });

  /** Where something begins, from the top of all that scrolls. */
  function topOf(part: HostInstance) {
    const area = scroller.current?.getNativeScrollRef();
    if (!area) return 0;
    // Any of the three may be that of a moment ago, but all are of the same one.
    return part.getBoundingClientRect().top - area.getBoundingClientRect().top + area.scrollTop;
  }

  function scrollTo(top: number, animated: boolean) {
    const area = scroller.current?.getNativeScrollRef();
    if (!area) return;
    const lowest = area.scrollHeight - area.getBoundingClientRect().height;
    const y = Math.max(0, Math.min(top, lowest));
    aim.current = { y, reachedMs: Date.now() + SCROLL_MS };
    scroller.current?.scrollTo({ y, animated });
  }

  function showField() {
    const area = scroller.current?.getNativeScrollRef();
    if (!area || !field.current) return;
    const isMoving = Date.now() < aim.current.reachedMs;
    const from = isMoving ? aim.current.y : area.scrollTop;
    const to = from + area.getBoundingClientRect().height - covered;
    const top = topOf(field.current);
    const bottom = top + field.current.getBoundingClientRect().height + NOTE_ROOM;
    const hidden = Math.min(bottom - to, top - from);
    if (hidden > 0) scrollTo(from + hidden, true);
  }

  const scroll: PageScroll = {
    toTop: () => scrollTo(0, false),
    bringIntoView(part, room = 0) {
      if (part.current) scrollTo(topOf(part.current) - room, true);
    },
    scrollBy(distance) {
      const scrolled = scroller.current?.getNativeScrollRef()?.scrollTop ?? 0;
      if (distance) scrollTo(scrolled + distance, false);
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
