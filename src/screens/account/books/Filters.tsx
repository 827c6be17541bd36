import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, Field, Pairs, pageSheets, themed, useSheet } from "../../../ui";
import { DateField } from "./DateField";

/** Both as typed so far. */
export interface TypedFilter {
  symbol: string;
  date: string;
}

export const NO_FILTER: TypedFilter = { symbol: "", date: "" };

interface FiltersProps {
  value: TypedFilter;
  onChange(value: TypedFilter): void;
  note: string;
}

export function Filters({ value, onChange, note }: FiltersProps) {
  const t = useTranslations("account.center");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.filters}>
      <Pairs gap={12}>
        <Field
          label={t("symbolFilter")}
          value={value.symbol}
          onChangeText={(symbol) => onChange({ ...value, symbol })}
          testID="account-symbol-filter"
        />
        <DateField
          label={t("dateFilter")}
          value={value.date}
          onChange={(date) => onChange({ ...value, date })}
          testID="account-date-filter"
        />
      </Pairs>
      <View style={sheet.foot}>
        <Text style={[page.smallPrint, sheet.note]}>{note}</Text>
        <Btn
          kind="link"
          label={t("clearFilters")}
          onPress={() => onChange(NO_FILTER)}
          testID="account-clear-filters"
        />
      </View>
    </View>
  );
}

const sheets = themed(() => ({
  filters: { gap: 10 },
  foot: { flexDirection: "row", gap: 12 },
  note: { flex: 1 },
}));
