import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useBotsService } from "../../bots/botsService";
import { formatWalletAmount, SIM_WALLET_CURRENCY } from "../../bots/wallet/simWallet";
import { ButtonGroup, fieldBox, NumberField, text, themed, useSheet } from "../../ui";
import type { CreateModel } from "./useCreateModel";

const QUICK_FILLS = ["25", "50", "75", "100"].map((id) => ({ id, label: `${id}%` }));

/** The bot's share of the simulated balance, typed or taken as a part of it. */
export function CapitalField({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { balance } = model;
  // Whoever has bots on the server has a balance there; its room is kept until the server answers.
  const isAwaited = useBotsService().awaitedBots > 0;
  const amount =
    balance === null
      ? isAwaited && t("common.loading")
      : `${formatWalletAmount(balance)} ${SIM_WALLET_CURRENCY}`;
  return (
    <View style={sheet.capital}>
      <NumberField
        label={t("botConfig.capitalLabel")}
        note={amount ? `${t("botConfig.availableBalance")}: ${amount}` : undefined}
        isMoney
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
      {amount && (
        <ButtonGroup
          label={t("botConfig.capitalLabel")}
          labelHidden
          columns={4}
          options={QUICK_FILLS}
          onChange={(percent) => model.handleQuickFill(Number(percent))}
          disabled={balance === null}
          testPrefix="quickfill"
        />
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  capital: { gap: 8 },
  unit: { ...fieldBox(c), justifyContent: "center", backgroundColor: "transparent" },
  unitText: text(13, c.textSecondary),
}));
