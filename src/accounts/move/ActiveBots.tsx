import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, Btn, pageSheets, themed, useSheet } from "../../ui";
import { useAuthSheet } from "../forms/useAuthSheet";
import { Bullet } from "./Bullet";
import { Confirm } from "./Confirm";
import type { AccountActiveBot } from "./moveClient";

interface ActiveBotsProps {
  active: AccountActiveBot[];
  busy: boolean;
  /** Whether the user is being asked to confirm the stop. */
  asking: boolean;
  onAsk(asking: boolean): void;
  onStop(): void;
}

/** What trades on a trading account and has to be stopped before anything can move. */
export function ActiveBots({ active, busy, asking, onAsk, onStop }: ActiveBotsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const auth = useAuthSheet();
  const sheet = useSheet(sheets);
  const toStop = active.filter((bot) => bot.status !== "stopping").length;
  const textOf = ({ mode, name, status }: AccountActiveBot) =>
    t(mode === "pilot" ? "account.browserData.activePilot" : "account.browserData.activeBot", {
      name,
      status: t(`account.browserData.status.${status}`),
    });

  return (
    <>
      <View testID="browser-data-active" style={sheet.box}>
        <Text style={auth.primary}>{t("account.browserData.stopFirst")}</Text>
        {active.map((bot) => (
          <Bullet key={bot.id} text={textOf(bot)} />
        ))}
      </View>
      {toStop === 0 ? (
        <AlertText polite testID="browser-data-stopping" style={page.note}>
          {t("account.browserData.stopping")}
        </AlertText>
      ) : asking ? (
        <Confirm
          text={t("account.browserData.stopConfirm", { count: toStop })}
          yesLabel={t("account.browserData.stopConfirmYes")}
          busy={busy}
          onYes={onStop}
          onCancel={() => onAsk(false)}
          testID="browser-data-stop"
        />
      ) : (
        <Btn
          label={t("account.browserData.stop")}
          disabled={busy}
          onPress={() => onAsk(true)}
          testID="browser-data-stop"
        />
      )}
    </>
  );
}

const sheets = themed((c) => ({
  box: { gap: 8, padding: 12, borderWidth: 1, borderColor: c.borderSubtle, borderRadius: 8 },
}));
