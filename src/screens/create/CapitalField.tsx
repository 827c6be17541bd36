import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatWalletAmount, SIM_WALLET_CURRENCY } from "../../bots/wallet/simWallet";
import { NumberField, OptionBtn, text, themed, useSheet } from "../../ui";
import { fieldBox } from "../../ui/form/fieldBox";
import type { CreateModel } from "./useCreateModel";

const QUICK_FILL_PCTS = [25, 50, 75, 100];

/** The bot's share of the simulated balance, typed or taken as a part of it. */
export function CapitalField({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { balance } = model;
  const available =
    balance === null
      ? undefined
      : `${t("botConfig.availableBalance")}: ${formatWalletAmount(balance)} ${SIM_WALLET_CURRENCY}`;
  return (
    <View style={sheet.capital}>
      <NumberField
        label={t("botConfig.capitalLabel")}
        note={available}
        value={model.investmentText}
        onChangeValue={model.changeCapital}
        error={model.capitalErrorText}
        errorID="capital-error"
        end={
          <View style={sheet.unit}>
            <Text style={sheet.unitText}>{t("common.usd")}</Text>
          </View>
        }
        testID="capital-input"
      />
      {balance !== null && (
        <View style={sheet.quickFill}>
          {QUICK_FILL_PCTS.map((percent) => (
            <OptionBtn
              key={percent}
              testID={`quickfill-${percent}`}
              label={`${percent}%`}
              selected={false}
              onPress={() => model.handleQuickFill(percent)}
              style={sheet.part}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  capital: { gap: 8 },
  unit: { ...fieldBox(c), justifyContent: "center", backgroundColor: "transparent" },
  unitText: text(13, c.textSecondary),
  quickFill: { flexDirection: "row", gap: 8 },
  part: { flex: 1, paddingHorizontal: 4 },
}));
