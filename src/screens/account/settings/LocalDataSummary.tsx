import { useEffect, useState } from "react";
import { View } from "react-native";
import { useTranslations } from "use-intl";
import { readLocalEntries, summarizeEntries } from "../../../accounts/deviceData";
import { PROFILE_EVENT } from "../../../accounts/profile/profile";
import { SIM_WALLET_EVENT } from "../../../bots/wallet/simWallet";
import { onAppEvent } from "../../../platform/appEvents";
import { LabelValue } from "../../../ui";
import { formatDecimals } from "../../../ui/format";

const readSummary = () => summarizeEntries(readLocalEntries());

export function LocalDataSummary() {
  const t = useTranslations();
  const [summary, setSummary] = useState<ReturnType<typeof readSummary> | null>(null);

  useEffect(() => {
    const read = () => setSummary(readSummary());
    read();
    const stops = ["storage", PROFILE_EVENT, SIM_WALLET_EVENT].map((event) =>
      onAppEvent(event, read),
    );
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  const show = (text: (known: NonNullable<typeof summary>) => string | number) =>
    summary ? text(summary) : t("common.loading");
  return (
    <View testID="account-data-summary" style={{ gap: 6 }}>
      <LabelValue
        label={t("account.data.rowBots")}
        value={show(({ bots }) => bots)}
        testID="account-data-bots"
      />
      <LabelValue label={t("account.data.rowEvents")} value={show(({ simEvents }) => simEvents)} />
      <LabelValue
        label={t("account.data.rowProfile")}
        value={show(({ hasProfile }) =>
          t(hasProfile ? "account.data.profileSaved" : "account.data.profileNone"),
        )}
      />
      <LabelValue
        label={t("account.data.rowSize")}
        value={show(({ bytes }) =>
          t("account.data.sizeValue", { kb: formatDecimals(bytes / 1024, "en-US", 1) }),
        )}
      />
    </View>
  );
}
