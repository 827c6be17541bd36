import { View } from "react-native";
import { useTranslations } from "use-intl";
import { formatWalletAmount } from "../../bots/wallet/simWallet";
import { Bullet } from "./Bullet";
import type { BrowserData } from "./moveClient";

/** What the site keeps for this device. */
export function BrowserDataList({ data }: { data: BrowserData }) {
  const t = useTranslations();
  const { bots, running, pilotRuns, wallet, tradingAccounts } = data;
  return (
    <View testID="browser-data-list" style={{ gap: 4, paddingLeft: 4 }}>
      {bots > 0 && <Bullet text={t("account.browserData.bots", { count: bots, running })} />}
      {pilotRuns > 0 && <Bullet text={t("account.browserData.pilotRuns", { count: pilotRuns })} />}
      {wallet && (
        <Bullet
          text={t("account.wallet.available", { amount: formatWalletAmount(wallet.balanceUsd) })}
        />
      )}
      {tradingAccounts > 0 && (
        <Bullet text={t("account.browserData.accounts", { count: tradingAccounts })} />
      )}
    </View>
  );
}
