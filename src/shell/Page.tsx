import { type ReactNode, useLayoutEffect, useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { takeKeepScroll } from "../platform/router";
import { FormScroll, type PageScroll, PageScrollProvider } from "../ui";

interface PageProps {
  /** A new key shows the page from its top. */
  pageKey: string;
  /** Scrolls away with the page. */
  header: ReactNode;
  /** Stands below the screen, at the page's lower end. */
  footer: ReactNode;
  /** Room left below everything. */
  bottomSpace: number;
  /** How much of its lower end lies under the tabs. */
  covered: number;
  children: ReactNode;
}

/** The scrolling area that holds the screen. */
export function Page({ pageKey, header, footer, bottomSpace, covered, children }: PageProps) {
  const scroller = useRef<ScrollView>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each page starts at its top
  useLayoutEffect(() => {
    if (!takeKeepScroll()) scroller.current?.scrollTo({ y: 0, animated: false });
  }, [pageKey]);

  const pageScroll: PageScroll = {
    bringIntoView(part, room = 0) {
      const area = scroller.current?.getNativeScrollRef();
      if (!area || !part.current) return;
      // Either place may be that of a moment ago, but both are of the same one.
      const below = part.current.getBoundingClientRect().top - area.getBoundingClientRect().top;
      scroller.current?.scrollTo({ y: Math.max(0, area.scrollTop + below - room), animated: true });
    },
    scrollBy(distance) {
      const scrolled = scroller.current?.getNativeScrollRef()?.scrollTop ?? 0;
      if (distance) scroller.current?.scrollTo({ y: scrolled + distance, animated: false });
    },
  };
  return (
    <FormScroll
      ref={scroller}
      covered={covered}
      style={styles.fill}
      contentContainerStyle={styles.grow}
    >
      {header}
      <View style={[styles.grow, { paddingBottom: bottomSpace }]}>
        <View style={styles.grow}>
          <PageScrollProvider value={pageScroll}>{children}</PageScrollProvider>
        </View>
        {footer}
      </View>
    </FormScroll>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, grow: { flexGrow: 1 } });
