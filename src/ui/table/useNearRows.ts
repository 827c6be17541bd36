import { useEffect, useEffectEvent, useRef, useState } from "react";
import { type LayoutChangeEvent, useWindowDimensions, type View } from "react-native";
import { usePageScroll } from "../pageScroll";

/** So many rows come or go at once while the page is scrolled. */
const GROUP = 10;

/** Which of many rows are near what is seen of the page. They are equally high. */
export function useNearRows(count: number) {
  const { onMove } = usePageScroll();
  const { height: screen } = useWindowDimensions();
  const list = useRef<View>(null);
  const [rowHeight, setRowHeight] = useState(44);
  /** The group at the top of the screen. */
  const [group, setGroup] = useState(0);

  const look = useEffectEvent(() => {
    const top = list.current?.getBoundingClientRect().top ?? 0;
    setGroup(Math.max(0, Math.floor(-top / rowHeight / GROUP)));
  });
  useEffect(() => onMove(() => look()), [onMove]);

  // A shorter list may have ended before that.
  const first = Math.min(group, Math.floor(Math.max(0, count - 1) / GROUP));
  const onScreen = Math.ceil(screen / rowHeight / GROUP);
  const from = Math.max(0, first - 1) * GROUP;
  const to = Math.min(count, (first + onScreen + 2) * GROUP);
  return {
    from,
    to,
    /** For the view that holds the rows: it keeps the room of the others. */
    list: {
      ref: list,
      style: { paddingTop: from * rowHeight, paddingBottom: (count - to) * rowHeight },
    },
    /** For one of the rows. */
    measureRow: ({ nativeEvent }: LayoutChangeEvent) => setRowHeight(nativeEvent.layout.height),
  };
}
