import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatWalletAmount, SIM_WALLET_CURRENCY } from "../../bots/wallet/simWallet";
import { useSimWallet } from "../../bots/wallet/useSimWallet";
import { useBotsService } from "../../data/useBotsService";
import { ButtonGroup, fieldBox, NumberField, pageSheets, text, themed, useSheet } from "../../ui";
import type { CreateModel } from "./useCreateModel";

const QUICK_FILL_PCTS = ["25", "50", "75", "100"].map((id) => ({ id, label: `${id}%` }));

interface CapitalFieldProps {
  model: CreateModel;
  /** Shows the balance below all the rest, not under the label. */
  balanceBelow?: boolean;
}

/** The bot's share of the simulated balance, typed or taken as a part of it. */
export function CapitalField({ model, balanceBelow = false }: CapitalFieldProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { balance } = model;
  const { awaitedBots } = useBotsService();
  const { wallet } = useSimWallet();
  // Known or not: whoever chose one here has one, and so has whoever has bots on the server.
  const hasBalance = balance !== null || awaitedBots > 0 || wallet !== null;
  const amount = balance === null ? "—" : `${formatWalletAmount(balance)} ${SIM_WALLET_CURRENCY}`;
  const available = hasBalance ? `${t("botConfig.availableBalance")}: ${amount}` : undefined;
  return (
    <View style={sheet.capital}>
      <NumberField
        label={t("botConfig.capitalLabel")}
        lead={balanceBelow ? undefined : available}
        value={model.investment}
        onChange={model.changeCapital}
        error={model.capitalErrorText}
        errorID="capital-error"
        end={
          <View style={sheet.unit}>
            <Text style={sheet.unitText}>{t("common.usd")}</Text>
          </View>
        }
        testID="capital-input"
      />
      {hasBalance && (
        <ButtonGroup
          label={t("botConfig.capitalLabel")}
          labelHidden
          columns={4}
          options={QUICK_FILL_PCTS}
          onChange={(percent) => model.handleQuickFill(Number(percent))}
          disabled={balance === null}
          testPrefix="quickfill"
        />
      )}
      {balanceBelow && available && <Text style={page.smallPrint}>{available}</Text>}
    </View>
  );
}

const sheets = themed((c) => ({
  capital: { gap: 8 },
  unit: { ...fieldBox(c), justifyContent: "center", backgroundColor: "transparent" },
  unitText: text(13, c.textSecondary),
}));
