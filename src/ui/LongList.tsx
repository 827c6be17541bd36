import { Fragment, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { Dimensions, View } from "react-native";
import { afterPaint } from "../platform/afterPaint";
import { usePageScroll } from "./pageScroll";

/** About as many entries as a phone shows at once. */
const ON_A_SCREEN = 12;

interface LongListProps<Entry> {
  entries: readonly Entry[];
  /** Draws an entry that keeps nothing for itself: another one may take its place. */
  children(entry: Entry): ReactNode;
}

/** Entries one below the other, of which only those are built that the page has nearly been scrolled to. */
export function LongList<Entry>({ entries, children }: LongListProps<Entry>) {
  const { onMove } = usePageScroll();
  const [built, setBuilt] = useState(ON_A_SCREEN);
  const end = useRef<View>(null);
  const isWhole = built >= entries.length;

  const look = useEffectEvent(() => {
    const top = end.current?.getBoundingClientRect().top ?? Number.POSITIVE_INFINITY;
    if (top < 2 * Dimensions.get("window").height) setBuilt(built + ON_A_SCREEN / 2);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each build may leave room for another
  useEffect(() => afterPaint(() => look()), [built, isWhole]);
  useEffect(() => onMove(() => look()), [onMove]);

  return (
    <>
      {entries.slice(0, built).map((entry, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: entries may lack an identifier, or share one
        <Fragment key={at}>{children(entry)}</Fragment>
      ))}
      {!isWhole && <View ref={end} />}
    </>
  );
}
