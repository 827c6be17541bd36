import type { ReactNode } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { OpenOwnerAccount, OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { pageSheets, useSheet } from "../../../ui";

interface OwnerBookProps {
  owner: OwnerAccount;
  children(account: OpenOwnerAccount): ReactNode;
}

/** What the operator's account holds, or why there is nothing to show of it. */
export function OwnerBook({ owner, children }: OwnerBookProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  if (owner.status === "open") return children(owner);
  const isLocked = owner.status === "locked";
  return (
    <Text testID={isLocked ? "account-history-locked" : undefined} style={page.note}>
      {t(isLocked ? "account.center.historyLocked" : "common.loading")}
    </Text>
  );
}

export function currencyOf({ snapshot }: OpenOwnerAccount): string | null {
  return snapshot.ok ? snapshot.data.account.currency : null;
}
