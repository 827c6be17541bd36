import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../../data/useData";
import { useOneAtATime } from "../../platform/requests/useOneAtATime";
import { Btn, pageSheets, useSheet } from "../../ui";
import { ownerChanged } from "../authSession";
import { ProblemLine } from "../forms/ProblemLine";
import { useAuthSheet } from "../forms/useAuthSheet";
import { followMovedAccounts } from "../tradingAccounts";
import { ActiveBots } from "./ActiveBots";
import { BrowserDataList } from "./BrowserDataList";
import { Confirm } from "./Confirm";
import {
  abandonBrowserMove,
  asMoveError,
  type BrowserData,
  type MovePart,
  moveBrowserData,
  type OpenMove,
  stopBrowserBots,
} from "./moveClient";
import { type StoppedMove, stoppedBy, stoppedWith } from "./stoppedBy";
import { refreshBrowserMove } from "./useBrowserMove";

interface MoveSectionProps {
  which: MovePart;
  /** This device's data, where the section is about it. */
  browser: BrowserData | null;
  open: OpenMove | null;
  stopped: StoppedMove | null;
  onStopped(stopped: StoppedMove | null): void;
  /** Whether the last move added something. */
  onDone(done: boolean): void;
  onSkip?(): void;
}

/** This device's data or an interrupted move, and what can be done about it. */
export function MoveSection({
  which,
  browser,
  open,
  stopped,
  onStopped,
  onDone,
  onSkip,
}: MoveSectionProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const provider = useDataValue((data) => data.provider);
  const { busy, run } = useOneAtATime();
  /** What the user is being asked to confirm. */
  const [asking, setAsking] = useState<"stop" | "abandon" | null>(null);

  const siteBusy = !busy && (open?.busy ?? false);
  const openError = asMoveError(open?.error);
  const active = (open && !open.fromThisBrowser ? open : browser)?.activeOnAccounts ?? [];
  const elsewhere = which === "browser" && browser?.movedElsewhere;

  const carryOut = (action: () => Promise<StoppedMove | null>) =>
    run(async () => {
      onStopped(null);
      onStopped(await action());
      setAsking(null);
      await refreshBrowserMove();
    });

  async function stop() {
    return (await stopBrowserBots(which)) ? null : stoppedWith(which, "unavailable");
  }

  async function move() {
    const result = await moveBrowserData(which);
    if (result.kind !== "ok" && result.kind !== "nothing_to_move") return stoppedBy(which, result);
    if (result.kind === "ok") followMovedAccounts(result.accountIds);
    onDone(result.kind === "ok");
    ownerChanged(provider);
    return null;
  }

  async function abandon() {
    const outcome = await abandonBrowserMove();
    return outcome === "ok" ? null : stoppedWith(which, outcome);
  }

  const isOpen = which === "open";
  const body = siteBusy ? "error.in_progress" : isOpen ? "openBody" : "body";
  const add = busy ? "adding" : isOpen ? "retry" : "add";
  return (
    <View testID="browser-data-card" style={CARD}>
      <Text accessibilityRole="header" style={page.boxTitle}>
        {t(isOpen ? "account.browserData.openTitle" : "account.browserData.title")}
      </Text>
      <Text testID="browser-data-body" style={page.note}>
        {t(`account.browserData.${body}`)}
      </Text>
      {browser && <BrowserDataList data={browser} />}
      {isOpen && openError && !stopped && (
        <Text testID="browser-data-open-error" style={page.problem}>
          {t(`account.browserData.error.${openError}`)}
        </Text>
      )}
      {active.length > 0 && (
        <ActiveBots
          active={active}
          busy={busy}
          asking={asking === "stop"}
          onAsk={(now) => setAsking(now ? "stop" : null)}
          onStop={() => carryOut(stop)}
        />
      )}
      {elsewhere ? (
        <Text testID="browser-data-elsewhere" style={page.note}>
          {t("account.browserData.error.moved_elsewhere")}
        </Text>
      ) : (
        <View style={sheet.rowWrap}>
          <Btn
            kind="primary"
            label={t(`account.browserData.${add}`)}
            disabled={busy || siteBusy || active.length > 0}
            onPress={() => carryOut(move)}
            testID="browser-data-add"
          />
          {!isOpen && onSkip && (
            <Btn
              label={t("account.browserData.notNow")}
              disabled={busy}
              onPress={onSkip}
              testID="browser-data-skip"
            />
          )}
          {isOpen && !siteBusy && asking !== "abandon" && (
            <Btn
              label={t("account.browserData.abandon")}
              disabled={busy}
              onPress={() => setAsking("abandon")}
              testID="browser-data-abandon"
            />
          )}
        </View>
      )}
      {asking === "abandon" && (
        <Confirm
          text={t("account.browserData.abandonConfirm")}
          yesLabel={t("account.browserData.abandonYes")}
          busy={busy}
          onYes={() => carryOut(abandon)}
          onCancel={() => setAsking(null)}
          testID="browser-data-abandon"
        />
      )}
      {stopped && <ProblemLine problem={stopped.problem} testID="browser-data-error" />}
      {stopped?.added && (
        <Text testID="browser-data-added" style={page.note}>
          {t(
            stopped.added === "part"
              ? "account.browserData.partAdded"
              : "account.browserData.nothingAdded",
          )}
        </Text>
      )}
    </View>
  );
}

const CARD = {
  gap: 12,
  padding: 16,
  borderWidth: 1,
  borderColor: "rgba(245,158,11,0.4)",
  borderRadius: 12,
} as const;
