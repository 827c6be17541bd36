import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { pageSheets, useSheet } from "../../ui";
import { MarketTimes } from "./MarketTimes";
import { Point } from "./Point";
import { SymbolGroups } from "./SymbolGroups";

const POINTS = ["fx", "metals", "clock", "closed"] as const;

/** When the markets are open. */
export function MarketHours() {
  const t = useTranslations("help.hours");
  const page = useSheet(pageSheets);
  return (
    <>
      {POINTS.map((id) => (
        <Point key={id} mark={<Text style={page.prose}>•</Text>}>
          {t(id)}
        </Point>
      ))}
      <MarketTimes />
      <SymbolGroups />
      <Text style={page.smallPrint}>{t("holidays")}</Text>
    </>
  );
}
