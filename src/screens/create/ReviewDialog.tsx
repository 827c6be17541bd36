import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { CreateBotInput } from "../../bots/botRecords";
import { WalletField } from "../../bots/wallet/WalletField";
import { useDataValue } from "../../data/useData";
import { engineTimeframe } from "../../engine/engineTimeframe";
import { restAt } from "../../market/clock/marketHours";
import { useSiteNow } from "../../market/clock/useSiteNow";
import { DialogButton } from "../../shell/DialogButton";
import { DialogHost } from "../../shell/DialogHost";
import { AlertText, InSight, pageSheets, useLocalTime, useSheet } from "../../ui";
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
  const { name, symbol, investment } = review.input;
  const isOutOfReach = review.isUnreachable && !review.creating;
  const problem = review.createError ?? (isOutOfReach ? t("createBot.serverUnreachable") : null);
  return (
    <View style={styles.body}>
      <Text style={page.boxTitle}>{`${name} · ${symbol} · ${model.capitalText(investment)}`}</Text>
      <FirstClose input={review.input} />
      {review.serverMode && (
        <Text testID="review-runs-on-server" style={page.note}>
          {t("createBot.serverNote")}
        </Text>
      )}
      {review.needsWallet && (
        <WalletField
          label={t("createBot.walletPrompt")}
          problem={review.walletError}
          errorID="create-wallet-error"
          value={review.walletDraft}
          onChange={review.changeWalletDraft}
          testID="create-wallet-input"
        />
      )}
      {problem && (
        <InSight>
          <AlertText testID="create-bot-error" style={page.problem}>
            {problem}
          </AlertText>
        </InSight>
      )}
    </View>
  );
}

/** When the bot will act for the first time: grids and averaging buy then, others wait for a signal. */
function FirstClose({ input }: { input: CreateBotInput }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const localTime = useLocalTime();
  const isClosed = useDataValue(({ marketState }) => marketState.state === "market_closed");
  const { strategyId, symbol, params } = input;
  const timeframe = engineTimeframe(strategyId, params);
  const buysAtOnce = strategyId === "grid" || strategyId === "dca";
  const firstClose = buysAtOnce ? "createBot.reviewFirstClose" : "simBot.statusWaiting";
  const nowMs = useSiteNow(1000);
  const tradesFromMs = restAt(symbol, nowMs)?.endMs ?? nowMs;
  const closesUtc = nextCloseUtc(timeframe, Math.floor(tradesFromMs / 1000));
  return (
    <Text testID="review-first-close" style={page.note}>
      {t(`${firstClose}${isClosed ? "Closed" : ""}`, { timeframe, time: localTime(closesUtc) })}
    </Text>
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
        label={t(review.creating ? "signin.working" : "proto.confirmStart")}
        busy={review.creating}
        onPress={review.confirmStart}
      />
    </>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 } });
