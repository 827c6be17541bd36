import type { ReactNode } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { OpenOwnerAccount, OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { pageSheets, useSheet } from "../../../ui";

type Part = "positions" | "history";
type DataOf<P extends Part> = Extract<OpenOwnerAccount[P], { ok: true }>["data"];

interface OwnerBookProps<P extends Part> {
  owner: OwnerAccount;
  part: P;
  /** Says that this part is missing. */
  failed: string;
  children(data: DataOf<P>, currency: string | null): ReactNode;
}

/** A part of the operator's account, or why there is nothing to show of it. */
export function OwnerBook<P extends Part>({ owner, part, failed, children }: OwnerBookProps<P>) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  if (owner.status === "loading") return <Text style={page.note}>{t("common.loading")}</Text>;
  if (owner.status === "locked") {
    return (
      <Text testID="account-history-locked" style={page.note}>
        {t("account.center.historyLocked")}
      </Text>
    );
  }
  const resource = owner[part];
  if (resource.ok) return children(resource.data as DataOf<P>, currencyOf(owner));
  return (
    <Text testID={`account-${part}-failed`} style={page.problem}>
      {`${failed} (${resource.error})`}
    </Text>
  );
}

/** Null while it isn't known. */
export function currencyOf(owner: OwnerAccount): string | null {
  return owner.status === "open" && owner.snapshot.ok ? owner.snapshot.data.account.currency : null;
}
