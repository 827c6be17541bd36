import { createContext, type Ref, useImperativeHandle, useRef, useState } from "react";
import { type HostInstance, ScrollView, type ScrollViewProps, type ViewStyle } from "react-native";
import { afterPaint } from "../../platform/afterPaint";
import { createSignal } from "../../platform/stores/createSignal";
import { type PageScroll, ScrollContext } from "../pageScroll";

/** Below a field, for what is said about its value. */
const NOTE_ROOM = 56;
/** How long a page may take to scroll to a part of it, and to build what stands around that. */
const SETTLE_MS = 1000;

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
  const [moved] = useState(createSignal<[]>);
  const field = useRef<HostInstance>(null);
  const contentHeight = useRef(0);
  /** What comes into view, and until when the page may still move it. */
  const sought = useRef<{ part: HostInstance; room: number; untilMs: number }>(null);
  const seeks = () => sought.current !== null && Date.now() < sought.current.untilMs;

  /** How far the area is scrolled, or is about to be. */
  function position(area: HostInstance) {
    if (!sought.current || !seeks()) return area.scrollTop;
    const { part, room } = sought.current;
    // Each place may be that of a moment ago, but all are of the same one.
    const { top, height } = area.getBoundingClientRect();
    const y = area.scrollTop + part.getBoundingClientRect().top - top - room;
    return Math.max(0, Math.min(y, area.scrollHeight - height));
  }

  function showPart() {
    const area = scroller.current?.getNativeScrollRef();
    if (area && seeks()) scroller.current?.scrollTo({ y: position(area), animated: true });
  }

  function showField() {
    const area = scroller.current?.getNativeScrollRef();
    if (!area || !field.current) return;
    const room = area.getBoundingClientRect();
    const { top, bottom } = field.current.getBoundingClientRect();
    const y = position(area);
    const below = bottom + NOTE_ROOM - (room.bottom - covered);
    const hidden = Math.min(below, top - room.top) - (y - area.scrollTop);
    if (hidden > 0) scroller.current?.scrollTo({ y: y + hidden });
  }

  const scroll: PageScroll = {
    toTop() {
      sought.current = null;
      scroller.current?.scrollTo({ y: 0, animated: false });
    },
    bringIntoView({ current: part }, room = 0) {
      if (part) sought.current = { part, room, untilMs: Date.now() + SETTLE_MS };
      showPart();
    },
    reveal({ current: part }, room = 0, animated = true) {
      const area = scroller.current?.getNativeScrollRef();
      if (!area || !part || field.current) return;
      const y = position(area);
      const ahead = y - area.scrollTop;
      const { top: start, bottom: edge } = area.getBoundingClientRect();
      const { top, bottom } = part.getBoundingClientRect();
      const above = top - ahead - start;
      const below = bottom - ahead - (edge - covered);
      const isInSight = above < edge - covered - start && bottom - ahead > start;
      const way = Math.min(Math.max(below + room, 0), above - room);
      if (!isInSight || way === 0) return;
      sought.current = null;
      scroller.current?.scrollTo({ y: y + way, animated });
    },
    scrollBy(distance) {
      const area = scroller.current?.getNativeScrollRef();
      if (!area || !distance) return;
      const y = area.scrollTop + distance;
      const go = () => scroller.current?.scrollTo({ y, animated: false });
      go();
      // A phone scrolls before it has what was just drawn, and so no further than the page went until then.
      const end = contentHeight.current - area.getBoundingClientRect().height;
      if (y > end) afterPaint(go);
    },
    onMove: moved.listen,
  };
  useImperativeHandle(ref, () => scroll);

  return (
    <ScrollView
      ref={scroller}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={() => moved.tell()}
      onLayout={showField}
      onContentSizeChange={(_, height) => {
        contentHeight.current = height;
        showPart();
        showField();
        moved.tell();
      }}
      // From then on the user decides what is in sight.
      onScrollBeginDrag={() => {
        field.current = null;
        sought.current = null;
      }}
      {...settings}
      style={[style, browserScroll(covered)]}
    >
      <ScrollContext value={scroll}>
        <TypingContext
          value={(next) => {
            field.current = next;
            showField();
          }}
        >
          {children}
        </TypingContext>
      </ScrollContext>
    </ScrollView>
  );
}

/** A browser scrolls to what has the focus by itself. No phone scrolls along with what moves. */
const browserScroll = (covered: number) =>
  ({ scrollPaddingBottom: covered + NOTE_ROOM, overflowAnchor: "none" }) as ViewStyle;
