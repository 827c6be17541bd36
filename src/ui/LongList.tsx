import { Fragment, type ReactNode, useEffect, useRef, useState } from "react";
import { Dimensions, View } from "react-native";

/** About as many entries as a phone shows at once. */
const ON_A_SCREEN = 12;
/** Builds faster than anybody scrolls. */
const LOOK_MS = 100;

interface LongListProps<Entry> {
  entries: readonly Entry[];
  /** Draws an entry that keeps nothing for itself: another one may take its place. */
  children(entry: Entry): ReactNode;
}

/** Entries one below the other, of which only those are built that the page has nearly been scrolled to. */
export function LongList<Entry>({ entries, children }: LongListProps<Entry>) {
  const [built, setBuilt] = useState(ON_A_SCREEN);
  const end = useRef<View>(null);
  const isWhole = built >= entries.length;

  useEffect(() => {
    if (isWhole) return;
    const timer = setInterval(() => {
      const top = end.current?.getBoundingClientRect().top ?? 0;
      if (top < 2 * Dimensions.get("window").height) setBuilt((count) => count + ON_A_SCREEN / 2);
    }, LOOK_MS);
    return () => clearInterval(timer);
  }, [isWhole]);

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
