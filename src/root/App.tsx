import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { hydrateStorage } from "../platform/browser/storage";
import { forgetKeyboard } from "../platform/keyboardHeight";
import { onRestart } from "../platform/restart";
import { removeShared } from "../platform/shareFile";
import { TapGuard } from "../ui";
import { Providers } from "./Providers";
import { Screens } from "./Screens";

export function App() {
  const [ready, setReady] = useState(false);
  const [restarts, setRestarts] = useState(0);

  useEffect(() => {
    forgetKeyboard();
    removeShared();
    hydrateStorage().then(() => setReady(true));
    return onRestart(() => setRestarts((count) => count + 1));
  }, []);

  if (!ready) return <View style={styles.empty} />;
  return (
    <GestureHandlerRootView style={styles.root}>
      <TapGuard>
        <Providers key={restarts}>
          <Screens />
        </Providers>
      </TapGuard>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, backgroundColor: "#090d12" },
  root: { flex: 1 },
});
