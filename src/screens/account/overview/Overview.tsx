import { View } from "react-native";
import { useTranslations } from "use-intl";
import type { OwnerAccount } from "../../../accounts/operator/ownerAccount";
import type { SimEvent } from "../../../bots/journal/journal";
import { InTurn, LabelValue } from "../../../ui";
import { utcStamp } from "../../../ui/format";
import { NavLinks } from "./NavLinks";
import { OwnerBookCard } from "./OwnerBookCard";
import { ProfileStrip } from "./ProfileStrip";
import { SimBotsCard } from "./SimBotsCard";
import { SimWalletCard } from "./SimWalletCard";

interface OverviewProps {
  owner: OwnerAccount;
  /** What was done to the bots on simulated money, the newest first. */
  journal: SimEvent[];
  onEditProfile(): void;
}

export function Overview({ owner, journal, onEditProfile }: OverviewProps) {
  const t = useTranslations("account.center");
  const [latest] = journal;
  return (
    <View style={{ gap: 16 }}>
      <InTurn atOnce={2}>
        <ProfileStrip onEdit={onEditProfile} />
        <OwnerBookCard owner={owner} />
        <SimWalletCard>
          <LabelValue
            label={t("simLastRun")}
            value={utcStamp(latest && latest.atUtc / 1000) ?? t("lastRunMissing")}
            testID="account-sim-last-run"
          />
        </SimWalletCard>
        <SimBotsCard />
        <NavLinks />
      </InTurn>
    </View>
  );
}
