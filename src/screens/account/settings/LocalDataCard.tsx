import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { readAuthSession, useAuthSession } from "../../../accounts/authSession";
import { announceDataReplaced } from "../../../accounts/dataChannel";
import { clearLocalData, collectLocalData, exportFileName } from "../../../accounts/deviceData";
import { useAuthSheet } from "../../../accounts/forms/useAuthSheet";
import { PROFILE_EVENT } from "../../../accounts/profile/profile";
import { reconcileProfile } from "../../../accounts/profile/reconcileProfile";
import { isOnAccount, UNAVAILABLE } from "../../../bots/botRecords";
import { BOTS_CHANGED_EVENT } from "../../../bots/server/ServerBotList";
import { SIM_WALLET_EVENT } from "../../../bots/wallet/simWallet";
import { useBotsService } from "../../../data/useBotsService";
import { useDataValue } from "../../../data/useData";
import { raiseAppEvent } from "../../../platform/appEvents";
import { useOneAtATime } from "../../../platform/requests/useOneAtATime";
import { restartApp } from "../../../platform/restart";
import { removeShared, shareFile } from "../../../platform/shareFile";
import { AlertText, Btn, Card, InSight, pageSheets, useSheet } from "../../../ui";
import { useNotWiredYet } from "../useNotWiredYet";
import { LocalDataSummary } from "./LocalDataSummary";

/** What the app keeps on this device: to take along as a file, or to delete. */
export function LocalDataCard() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const form = useAuthSheet();
  const provider = useDataValue((data) => data.provider);
  const { mode, hiddenServerBots } = useBotsService();
  const { status } = useAuthSession();
  const isTrading = useDataValue(({ provider }) =>
    [...provider.getBots(), ...provider.getPilotRuns()].some(
      (bot) => isOnAccount(bot) && bot.server?.status !== "stopped",
    ),
  );
  const notWiredYet = useNotWiredYet();
  const { busy, run } = useOneAtATime();
  const [confirming, setConfirming] = useState(false);
  const [message, setMessage] = useState<{ text: string; failed?: boolean } | null>(null);

  async function onExport() {
    const nowMs = Date.now();
    const file = exportFileName(nowMs);
    const data = collectLocalData(nowMs);
    const server = await run(() => provider.exportServerData());
    if (!server) return;
    if (server.ok && server.data !== null) data.server = server.data;
    const outcome = await shareFile(file, JSON.stringify(data, null, 2));
    setConfirming(false);
    if (outcome === "failed") {
      setMessage({ text: t("account.data.exportFailed"), failed: true });
    } else if (server.ok) {
      setMessage(outcome && { text: t("account.data.exportDone", { file }) });
    } else {
      const why = server.code === "runner_off" ? "exportServerHidden" : "exportServerMissing";
      // A phone doesn't tell whether the user has kept the file.
      const text = outcome ? why : "exportLacksServer";
      setMessage({ text: t(`account.data.${text}`, { file }), failed: true });
    }
  }

  async function onClear() {
    // Until the site has said what it keeps, and for whom, nobody was told which bots would go.
    const isSignInKnown = status !== "loading" && status !== "unavailable";
    const isKnown = mode === "browser" || (mode !== "checking" && isSignInKnown);
    const erased = await run(async () => (isKnown ? provider.eraseServerData() : UNAVAILABLE));
    if (!erased) return;
    setConfirming(false);
    // "runner_off": the site has no bot server that could hold anything back.
    if (!erased.ok && erased.code !== "runner_off") {
      // Everything there may be gone when nothing has been heard of it since.
      const isInDoubt = isKnown && provider.getBotsService().mode === "unreachable";
      const why = isInDoubt ? "createBot.serverUnreachable" : "account.data.clearServerFailed";
      setMessage({ text: t(why), failed: true });
      return;
    }
    clearLocalData();
    removeShared();
    announceDataReplaced();
    // The account has kept its own profile, which the device goes on showing.
    const session = readAuthSession();
    if (session.status === "signedIn") reconcileProfile(session.user);
    restartApp();
    for (const event of [PROFILE_EVENT, SIM_WALLET_EVENT, BOTS_CHANGED_EVENT]) raiseAppEvent(event);
  }

  const isOnServer = mode === "server" || mode === "unreachable" || hiddenServerBots;
  const deletedToo = status === "signedIn" ? "clearServerAccount" : "clearServer";
  return (
    <Card testID="account-data-card" title={t("account.data.title")}>
      <LocalDataSummary />
      <Text style={page.note}>{t("account.data.note")}</Text>
      {isOnServer && (
        <Text testID="account-data-server-note" style={page.note}>
          {t("account.data.noteServer")}
        </Text>
      )}
      <View style={form.rowWrap}>
        <Btn
          icon="Download"
          label={t("account.data.export")}
          disabled={busy}
          onPress={onExport}
          testID="data-export"
        />
        <Btn
          icon="Upload"
          label={t("account.data.import")}
          onPress={notWiredYet}
          testID="data-import"
        />
        <Btn
          kind="lossTint"
          icon="Trash2"
          label={t("account.data.clear")}
          onPress={() => {
            setMessage(null);
            setConfirming(true);
          }}
          testID="data-clear"
        />
      </View>
      {message && (
        <AlertText polite testID="data-message" style={message.failed ? page.problem : page.note}>
          {message.text}
        </AlertText>
      )}
      {confirming && (
        <InSight>
          <View testID="data-clear-confirm" style={[page.outline, { gap: 12, padding: 12 }]}>
            <AlertText polite style={page.boxTitle}>
              {t("account.data.clearTitle")}
            </AlertText>
            <Text style={form.primary}>{t("account.data.clearBody")}</Text>
            {isOnServer && (
              <Text testID="data-clear-server" style={form.primary}>
                {t(`account.data.${mode === "browser" ? "clearServerLater" : deletedToo}`)}
              </Text>
            )}
            {isTrading && (
              <Text testID="data-clear-orders" style={form.primary}>
                {t("account.deleteAccount.orders")}
              </Text>
            )}
            {/* One below the other: the last row comes to lie where the asking button was. */}
            <View style={{ gap: 8 }}>
              <Btn
                kind="primary"
                label={t("account.data.clearConfirm")}
                busy={busy}
                onPress={onClear}
                testID="data-clear-apply"
              />
              <Btn
                label={t("common.cancel")}
                onPress={() => setConfirming(false)}
                testID="data-clear-cancel"
              />
            </View>
          </View>
        </InSight>
      )}
    </Card>
  );
}
