import { useTranslations } from "use-intl";
import { ButtonGroup } from "../../../ui";
import type { AccountBook } from "../accountLink";

interface BookSwitchProps {
  book: AccountBook;
  onChange(book: AccountBook): void;
}

export function BookSwitch({ book, onChange }: BookSwitchProps) {
  const t = useTranslations("account.center");
  return (
    <ButtonGroup
      labelHidden
      tall
      look="outlined"
      columns={2}
      label={t("bookLabel")}
      options={[
        { id: "mt4", label: t("bookMt4") },
        { id: "sim", label: t("bookSim") },
      ]}
      value={book}
      onChange={onChange}
      testPrefix="account-book"
    />
  );
}
