import { type ReactNode, useLayoutEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { takeKeepScroll } from "../platform/router/router";
import { FormScroll, type PageScroll } from "../ui";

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
  const scroller = useRef<PageScroll>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each page starts at its top
  useLayoutEffect(() => {
    if (!takeKeepScroll()) scroller.current?.toTop();
  }, [pageKey]);

  return (
    <FormScroll
      ref={scroller}
      covered={covered}
      style={styles.fill}
      contentContainerStyle={styles.grow}
    >
      {header}
      <View style={[styles.grow, { paddingBottom: bottomSpace }]}>
        <View style={styles.grow}>{children}</View>
        {footer}
      </View>
    </FormScroll>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, grow: { flexGrow: 1 } });
