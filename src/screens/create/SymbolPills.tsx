import { useTranslations } from "use-intl";
import { CANONICAL_SYMBOLS } from "../../market/symbols";
import { ButtonGroup } from "../../ui";
import type { CreateModel } from "./useCreateModel";

const SYMBOLS = CANONICAL_SYMBOLS.map((symbol) => ({ id: symbol, label: symbol }));

export function SymbolPills({ model }: { model: CreateModel }) {
  const t = useTranslations();
  return (
    <ButtonGroup
      look="filled"
      label={t("botConfig.selectSymbol")}
      options={SYMBOLS}
      value={model.selectedSymbol}
      onChange={model.setSelectedSymbol}
      testPrefix="symbol-pill"
    />
  );
}
