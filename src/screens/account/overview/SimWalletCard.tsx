import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatWalletAmount } from "../../../bots/wallet/simWallet";
import { WalletField } from "../../../bots/wallet/WalletField";
import { useBalanceText } from "../../../data/useBalanceText";
import { AlertText, Btn, Card, figures, pageSheets, text, themed, useSheet } from "../../../ui";
import { useWallet } from "./useWallet";

/** The simulated money that bots start with. */
export function SimWalletCard({ children }: { children: ReactNode }) {
  const t = useTranslations("account");
  const amount = useBalanceText();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { field, ...wallet } = useWallet();
  const { isUnreachable, isAwaited, balance, free, isServers, setAt, outcome } = wallet;

  function intro(): string {
    if (isUnreachable) return t("wallet.serverDown");
    if (setAt) return t(`wallet.${isServers ? "serverChosenOn" : "chosenOn"}`, { date: setAt });
    return t(`wallet.${isServers ? "serverIntro" : "intro"}`);
  }

  return (
    <Card testID="demo-balance-card" icon="Wallet" title={t("wallet.title")}>
      <View style={sheet.balance}>
        <View style={sheet.amountRow}>
          <Text testID="demo-balance-amount" style={sheet.amount}>
            {amount}
          </Text>
          {wallet.typed === null && !isUnreachable && !isAwaited && (
            <Btn
              label={t(balance === null ? "wallet.set" : "wallet.change")}
              onPress={wallet.startEditing}
              testID="sim-wallet-edit"
            />
          )}
        </View>
        {free !== null && (
          <Text testID="sim-wallet-available" style={[page.note, figures]}>
            {t("wallet.available", { amount: formatWalletAmount(free) })}
          </Text>
        )}
        <Text testID="sim-wallet-intro" style={page.note}>
          {intro()}
        </Text>
      </View>
      {outcome && (
        <AlertText polite testID="sim-wallet-status" style={page.note}>
          {t(`wallet.${outcome}`)}
        </AlertText>
      )}
      {wallet.typed !== null && <WalletForm wallet={wallet} field={field} typed={wallet.typed} />}
      {children}
    </Card>
  );
}

type Wallet = ReturnType<typeof useWallet>;

interface WalletFormProps {
  wallet: Omit<Wallet, "field">;
  field: Wallet["field"];
  typed: number;
}

function WalletForm({ wallet, field, typed }: WalletFormProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return (
    <View testID="sim-wallet-form" style={sheet.form}>
      <WalletField
        ref={field}
        autoFocus
        label={t("account.wallet.inputLabel")}
        isServers={wallet.isServers}
        problem={wallet.problem}
        errorID="sim-wallet-error"
        value={typed}
        onChange={wallet.type}
        onSubmitEditing={wallet.save}
        testID="sim-wallet-input"
      />
      <View style={sheet.buttons}>
        <Btn
          kind="primary"
          label={t("account.wallet.save")}
          busy={wallet.busy}
          onPress={wallet.save}
          testID="sim-wallet-save"
        />
        <Btn label={t("common.cancel")} onPress={wallet.close} testID="sim-wallet-cancel" />
        {wallet.remove && (
          <Btn
            kind="lossTint"
            label={t("account.wallet.remove")}
            onPress={wallet.remove}
            testID="sim-wallet-remove"
          />
        )}
      </View>
    </View>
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
