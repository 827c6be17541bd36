import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PARAMS } from "../../../engine/catalog";
import { defaultDecimals } from "../../../market/symbols";
import { Btn, NumberField, pageSheets, RoomFor, useSheet } from "../../../ui";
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
  const hintAt = (centre: number) =>
    t(atStart ? "recenterHintStart" : "recenterHint", { price: centre.toFixed(decimals) });
  // Of six digits, as most prices are.
  const likelyPrice = 10 ** (5 - decimals);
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
      <RoomFor others={<Text style={page.smallPrint}>{hintAt(price ?? likelyPrice)}</Text>}>
        <Text testID="pilot-recenter-hint" style={page.smallPrint}>
          {price === null ? t("noPrice") : hintAt(price)}
        </Text>
      </RoomFor>
    </View>
  );
}

const styles = StyleSheet.create({ band: { gap: 7 }, button: { height: 40, flexShrink: 0 } });
