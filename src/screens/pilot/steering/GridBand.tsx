import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PARAMS } from "../../../bots/catalog";
import { defaultDecimals } from "../../../market/symbols";
import { Btn, NumberField, pageSheets, useSheet } from "../../../ui";
import { centred, type PilotDraft } from "./pilotDraft";

interface GridBandProps {
  symbol: string;
  draft: PilotDraft;
  price: number | null;
  /** The price is the one where a run is to start. */
  atStart: boolean;
  onChange(draft: PilotDraft): void;
}

/** Lays a grid's range around a price, as wide as the user wants it. */
export function GridBand({ symbol, draft, price, atStart, onChange }: GridBandProps) {
  const t = useTranslations("pilot.steering");
  const page = useSheet(pageSheets);
  const decimals = defaultDecimals(symbol);
  const { bandPct } = draft;
  const { min, max } = PARAMS.bandPct;
  const isWide = bandPct >= min && bandPct <= max;
  const hint = () => {
    if (price === null) return t("noPrice");
    const shown = { price: price.toFixed(decimals) };
    return atStart ? t("recenterHintStart", shown) : t("recenterHint", shown);
  };
  return (
    <View style={styles.band}>
      <NumberField
        testID="pilot-band"
        label={t("band")}
        unit="%"
        value={bandPct}
        onChange={(typed) => onChange({ ...draft, bandPct: typed })}
        end={
          <Btn
            kind="outline"
            testID="pilot-recenter"
            label={t(atStart ? "recenterStart" : "recenter")}
            disabled={price === null || !isWide}
            onPress={() => onChange(centred(draft, price, decimals))}
            style={styles.button}
          />
        }
      />
      <Text testID="pilot-recenter-hint" style={page.smallPrint}>
        {hint()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ band: { gap: 7 }, button: { height: 40, flexShrink: 0 } });
