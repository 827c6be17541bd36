import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineTimeframe } from "../../bots/engine/engineTimeframe";
import { formatWalletAmount, SIM_WALLET_MAX, SIM_WALLET_MIN } from "../../bots/wallet/simWallet";
import { useDataValue } from "../../data/useData";
import { DialogButton } from "../../shell/DialogButton";
import { DialogHost } from "../../shell/DialogHost";
import { AlertText, Field, pageSheets, useLocalTime, useSheet } from "../../ui";
import { nextCloseUtc } from "./nextCloseUtc";
import type { CreateModel } from "./useCreateModel";
import type { Review } from "./useReview";

interface ReviewDialogProps {
  model: CreateModel;
  review: Review;
}

export function ReviewDialog({ model, review }: ReviewDialogProps) {
  const t = useTranslations();
  const dialog = {
    title: t("proto.reviewTitle"),
    body: <ReviewBody model={model} review={review} />,
    footer: <ReviewButtons review={review} />,
  };
  return <DialogHost dialog={review.reviewOpen ? dialog : null} onClose={review.closeReview} />;
}

function ReviewBody({ model, review }: ReviewDialogProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { botName, selectedSymbol, investmentText, runTimeframe } = model;
  const problem =
    review.createError ?? (review.isUnreachable ? t("createBot.serverUnreachable") : null);
  return (
    <View style={styles.body}>
      <Text style={page.boxTitle}>
        {`${botName} · ${selectedSymbol} · ${investmentText} ${t("common.usd")}`}
      </Text>
      <FirstClose timeframe={runTimeframe} />
      {review.serverMode && (
        <Text testID="review-runs-on-server" style={page.note}>
          {t("createBot.serverNote")}
        </Text>
      )}
      {review.needsWallet && <WalletField review={review} />}
      {problem && (
        <AlertText testID="create-bot-error" style={page.problem}>
          {problem}
        </AlertText>
      )}
    </View>
  );
}

/** When the bot will act for the first time. */
function FirstClose({ timeframe }: { timeframe: EngineTimeframe }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const localTime = useLocalTime();
  const isClosed = useDataValue(({ marketState }) => marketState.state === "market_closed");
  const closesUtc = useDataValue(() => nextCloseUtc(timeframe, Math.floor(Date.now() / 1000)));
  return (
    <Text testID="review-first-close" style={page.note}>
      {isClosed
        ? t("createBot.reviewFirstCloseClosed", { timeframe })
        : t("createBot.reviewFirstClose", { timeframe, time: localTime(closesUtc) })}
    </Text>
  );
}

const WALLET_ERROR = {
  storage: "account.profile.errorStorage",
  tooSmall: "account.wallet.errorTooSmall",
  tooLarge: "account.wallet.errorTooLarge",
  notNumber: "account.wallet.errorNotNumber",
} as const;

/** Asks for the simulated balance that the bot server needs before a first bot. */
function WalletField({ review }: { review: Review }) {
  const t = useTranslations();
  const { walletDraft, walletError, changeWalletDraft } = review;
  const range = {
    min: formatWalletAmount(SIM_WALLET_MIN),
    max: formatWalletAmount(SIM_WALLET_MAX),
  };
  return (
    <Field
      label={t("createBot.walletPrompt")}
      hint={t("account.wallet.help", range)}
      error={walletError && t(WALLET_ERROR[walletError], range)}
      errorID="create-wallet-error"
      inputMode="decimal"
      value={walletDraft}
      onChangeText={changeWalletDraft}
      testID="create-wallet-input"
    />
  );
}

function ReviewButtons({ review }: { review: Review }) {
  const t = useTranslations();
  return (
    <>
      <DialogButton label={t("proto.backToEdit")} onPress={review.closeReview} />
      <DialogButton
        kind="primary"
        testID="confirm-start-btn"
        label={t("proto.confirmStart")}
        busy={review.creating}
        disabled={review.creating || review.isUnreachable}
        onPress={review.confirmStart}
      />
    </>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 } });
