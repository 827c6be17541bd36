import { type ReactNode, useRef, useState } from "react";
import { Text, type TextInput, View } from "react-native";
import { useTranslations } from "use-intl";
import { useBotsService } from "../../../bots/botsService";
import {
  formatWalletAmount,
  parseWalletAmount,
  SIM_WALLET_CURRENCY,
} from "../../../bots/wallet/simWallet";
import { useSimWallet } from "../../../bots/wallet/useSimWallet";
import { WalletField, type WalletProblem } from "../../../bots/wallet/WalletField";
import { useDataValue } from "../../../data/useData";
import { AlertText, Btn, Card, figures, pageSheets, text, themed, useSheet } from "../../../ui";
import { utcStamp } from "../../../ui/format";

/** The simulated money that bots start with: the bot server's, where they live on it, or the device's. */
export function SimWalletCard({ children }: { children: ReactNode }) {
  const t = useTranslations("account");
  const common = useTranslations("common");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const provider = useDataValue((data) => data.provider);
  const service = useBotsService();
  const { wallet: own, setStartingBalance, clear } = useSimWallet();
  const [typed, setTyped] = useState<number | null>(null);
  const [problem, setProblem] = useState<WalletProblem | null>(null);
  const [done, setDone] = useState<"saved" | "savedServer" | "removed" | null>(null);
  const [busy, setBusy] = useState(false);
  const field = useRef<TextInput>(null);

  const isUnreachable = service.mode === "unreachable";
  const servers = service.mode === "server" ? service.wallet : null;
  const balance = servers?.startingBalanceUsd ?? own?.startingBalance;
  const setAt = utcStamp((servers ? Date.parse(servers.setAt ?? "") : (own?.setAtUtc ?? 0)) / 1000);

  function open() {
    setTyped(balance ?? Number.NaN);
    setProblem(null);
    setDone(null);
  }

  function close(how: typeof done = null) {
    setTyped(null);
    setProblem(null);
    setDone(how);
  }

  function refuse(why: WalletProblem) {
    setProblem(why);
    field.current?.focus();
  }

  async function save() {
    if (busy || typed === null) return;
    // Else the device's balance would be set in place of the one that can't be seen.
    if (isUnreachable) return refuse("server");
    if (!servers) {
      const change = setStartingBalance(typed);
      return change.ok ? close("saved") : refuse(change.reason);
    }
    const amount = parseWalletAmount(typed);
    if (!amount.ok) return refuse(amount.reason);
    setBusy(true);
    const result = await provider.setServerWallet(amount.value);
    setBusy(false);
    if (!result.ok) return refuse(result.code === "active_bots" ? "activeBots" : "server");
    // For when the bots live on the device again.
    setStartingBalance(amount.value);
    close("savedServer");
  }

  function intro(): string {
    if (isUnreachable) return t("wallet.serverDown");
    if (servers)
      return setAt ? t("wallet.serverChosenOn", { date: setAt }) : t("wallet.serverIntro");
    return setAt ? t("wallet.chosenOn", { date: setAt }) : t("wallet.intro");
  }

  return (
    <Card testID="demo-balance-card" title={t("wallet.title")}>
      <View style={sheet.balance}>
        <View style={sheet.amountRow}>
          <Text testID="demo-balance-amount" style={sheet.amount}>
            {isUnreachable
              ? t("center.unavailable")
              : balance === undefined
                ? t("wallet.notSet")
                : `${formatWalletAmount(balance)} ${SIM_WALLET_CURRENCY}`}
          </Text>
          {typed === null && !isUnreachable && (
            <Btn
              label={t(balance === undefined ? "wallet.set" : "wallet.change")}
              onPress={open}
              testID="sim-wallet-edit"
            />
          )}
        </View>
        {servers && (
          <Text testID="sim-wallet-available" style={[page.note, figures]}>
            {t("wallet.available", { amount: formatWalletAmount(servers.balanceUsd) })}
          </Text>
        )}
        <Text testID="sim-wallet-intro" style={page.note}>
          {intro()}
        </Text>
      </View>
      {done && (
        <AlertText testID="sim-wallet-status" style={page.note}>
          {t(`wallet.${done}`)}
        </AlertText>
      )}
      {typed !== null && (
        <View testID="sim-wallet-form" style={sheet.form}>
          <WalletField
            ref={field}
            autoFocus
            label={t("wallet.inputLabel")}
            isServers={servers !== null}
            problem={problem}
            errorID="sim-wallet-error"
            value={typed}
            onChange={(next) => {
              setTyped(next);
              setProblem(null);
            }}
            onSubmitEditing={save}
            testID="sim-wallet-input"
          />
          <View style={sheet.buttons}>
            <Btn
              kind="primary"
              label={t("wallet.save")}
              busy={busy}
              onPress={save}
              testID="sim-wallet-save"
            />
            <Btn label={common("cancel")} onPress={() => close()} testID="sim-wallet-cancel" />
            {own && !servers && (
              <Btn
                kind="lossTint"
                label={t("wallet.remove")}
                onPress={() => {
                  clear();
                  close("removed");
                }}
                testID="sim-wallet-remove"
              />
            )}
          </View>
        </View>
      )}
      {children}
    </Card>
  );
}

const sheets = themed((c) => ({
  balance: { gap: 4 },
  amountRow: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: 12,
    minHeight: 36,
  },
  amount: { ...text(22, c.textPrimary, "600"), ...figures, lineHeight: 30 },
  form: { gap: 12 },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
}));
