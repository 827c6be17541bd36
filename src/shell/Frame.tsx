import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { StatusBar, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTranslations } from "use-intl";
import { sessionEnded } from "../accounts/authSession";
import { onBackButton } from "../platform/backButton";
import { useKeyboardHeight } from "../platform/keyboardHeight";
import { NavigationBar } from "../platform/navigationBar";
import { router, usePlace } from "../platform/router/router";
import { useStore } from "../platform/stores/createStore";
import { type FrameDialog, type FrameServices, InTurn, ProtoProvider, usePick } from "../ui";
import { BottomTabs, tabsHeight } from "./BottomTabs";
import { DialogHost } from "./DialogHost";
import { MoreSheet } from "./MoreSheet";
import { Page } from "./Page";
import { type FrameKind, isPrototypeRoute } from "./pages";
import { ShellFooter } from "./ShellFooter";
import { ShellHeader } from "./ShellHeader";
import { Sidebar } from "./Sidebar";
import { SiteSearchBody } from "./SiteSearchBody";
import { Toast, useToast } from "./Toast";
import { TopBar } from "./TopBar";
import { useFrameLook } from "./useFrameLook";

/** Below the last of a page, so that the tabs don't lie over it. */
const BOTTOM_SPACE: Record<FrameKind, number> = { prototype: 84, shell: 96 };

/** What surrounds every screen. `pageKey` is the current path with its query. */
export function Frame({ pageKey, children }: { pageKey: string; children: ReactNode }) {
  const t = useTranslations();
  const pick = usePick();
  const { pathname } = usePlace();
  const { top, right, bottom, left } = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  const kind = isPrototypeRoute(pathname) ? "prototype" : "shell";
  const look = useFrameLook(kind);

  const [sidebarOpen, setSidebarOpen] = useState(false);
  const [moreOpen, setMoreOpen] = useState(false);
  const [dialog, setDialog] = useState<FrameDialog | null>(null);
  const [toast, showToast] = useToast();
  const hasSessionEnded = useStore(sessionEnded);
  const tellSignedOut = useEffectEvent(() => {
    showToast(t("signin.errorSignedOut"));
    sessionEnded.set(false);
  });
  useEffect(() => {
    if (hasSessionEnded) tellSignedOut();
  }, [hasSessionEnded]);
  const closeSidebar = () => setSidebarOpen(false);
  const closeMore = () => setMoreOpen(false);
  const closeDialog = () => setDialog(null);

  const [shownPage, setShownPage] = useState(pageKey);
  if (shownPage !== pageKey) {
    setShownPage(pageKey);
    closeSidebar();
    closeMore();
  }

  // The dialog and the More sheet are layers of their own, which hear the button first.
  useEffect(
    () =>
      onBackButton(() => {
        if (!sidebarOpen) return router.back();
        setSidebarOpen(false);
        return true;
      }),
    [sidebarOpen],
  );

  const services: FrameServices = {
    toast: showToast,
    openDialog(next) {
      setDialog(next);
      return () => setDialog((shown) => (shown === next ? null : shown));
    },
    closeDialog,
    openSearch: () =>
      setDialog({
        title: t("search.title"),
        body: (
          <SiteSearchBody
            onPick={({ href }) => {
              closeDialog();
              closeSidebar();
              router.push(href);
            }}
          />
        ),
      }),
  };

  return (
    <ProtoProvider value={services}>
      <StatusBar barStyle={pick("light-content", "dark-content")} />
      <NavigationBar style={pick("light", "dark")} />
      <View
        style={[
          styles.frame,
          { paddingRight: right, paddingBottom: keyboardHeight, paddingLeft: left },
          { backgroundColor: look.page },
        ]}
      >
        <View style={{ height: top, backgroundColor: look.bar }} />
        {kind === "shell" && <ShellHeader />}
        <Page
          pageKey={pageKey}
          header={kind === "prototype" && <TopBar onMenu={() => setSidebarOpen((open) => !open)} />}
          footer={kind === "shell" && <ShellFooter />}
          bottomSpace={bottom + BOTTOM_SPACE[kind]}
          covered={Math.max(0, tabsHeight(bottom) - keyboardHeight)}
        >
          {/* The pressed tab lights up before the page is built. */}
          <InTurn key={pathname} atOnce={0}>
            {children}
          </InTurn>
        </Page>
        <BottomTabs
          frame={kind}
          pathname={pathname}
          moreOpen={moreOpen}
          onMore={() => setMoreOpen(true)}
        />
        {kind === "prototype" && (
          <Sidebar open={sidebarOpen} pathname={pathname} onClose={closeSidebar} />
        )}
        <MoreSheet frame={kind} open={moreOpen} pathname={pathname} onClose={closeMore} />
        <DialogHost dialog={dialog} onClose={closeDialog}>
          <Toast text={toast} />
        </DialogHost>
        <Toast text={dialog ? undefined : toast} />
      </View>
    </ProtoProvider>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
