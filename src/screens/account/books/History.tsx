import { View } from "react-native";
import { useTranslations } from "use-intl";
import type { OwnerAccount } from "../../../accounts/operator/ownerAccount";
import type { SimEvent } from "../../../bots/journal/journal";
import type { AccountBook } from "../accountLink";
import { Filters, type TypedFilter } from "./Filters";
import { Mt4History } from "./Mt4History";
import { SimHistory } from "./SimHistory";
import { isoOfTyped } from "./typedDate";

interface HistoryProps {
  book: AccountBook;
  owner: OwnerAccount;
  journal: SimEvent[];
  /** One for both books. */
  typed: TypedFilter;
  onType(typed: TypedFilter): void;
}

export function History({ book, owner, journal, typed, onType }: HistoryProps) {
  const t = useTranslations("account.center");
  const filter = { symbol: typed.symbol, day: isoOfTyped(typed.date) };
  return (
    <View style={{ gap: 16 }}>
      <Filters
        value={typed}
        onChange={onType}
        note={t(book === "mt4" ? "historyFilterNote" : "simHistoryNote")}
      />
      {book === "mt4" ? (
        <Mt4History owner={owner} filter={filter} />
      ) : (
        <SimHistory events={journal} filter={filter} />
      )}
    </View>
  );
}
