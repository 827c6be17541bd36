import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, pageSheets, useSheet } from "../../ui";
import { useAuthSheet } from "../forms/useAuthSheet";
import { MoveSection } from "./MoveSection";
import type { StoppedMove } from "./stoppedBy";
import { useBrowserMove } from "./useBrowserMove";

/** Offers to add what the site keeps for this device to the signed-in account. */
export function BrowserDataCard({ onSkip }: { onSkip?(): void }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const state = useBrowserMove();
  const [stopped, setStopped] = useState<StoppedMove | null>(null);
  const [done, setDone] = useState(false);

  if (state.status === "failed") {
    return (
      <Text testID="browser-data-failed" style={page.note}>
        {t("account.browserData.failed")}
      </Text>
    );
  }
  if (state.status !== "ready") return null;
  const { browser, open } = state;
  if (!browser && !open && !done) return null;
  // An interrupted move from this device is about the same data.
  const isOne = open?.fromThisBrowser ?? false;
  const actions = { onStopped: setStopped, onDone: setDone };
  return (
    <View style={sheet.stack}>
      {open && (
        <MoveSection
          which="open"
          browser={isOne ? browser : null}
          open={open}
          stopped={isOne || stopped?.which === "open" ? stopped : null}
          {...actions}
        />
      )}
      {browser && !isOne && (
        <MoveSection
          which="browser"
          browser={browser}
          open={null}
          stopped={stopped?.which === "browser" ? stopped : null}
          onSkip={onSkip}
          {...actions}
        />
      )}
      {done && (
        <AlertText polite testID="browser-data-done" style={page.note}>
          {t("account.browserData.done")}
        </AlertText>
      )}
    </View>
  );
}
