import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotMoveResult, BotsServiceStatus } from "../../bots/botRecords";
import { useDataValue } from "../../data/useData";
import { joinSentences } from "../../messages/joinSentences";
import { useOneAtATime } from "../../platform/requests/useOneAtATime";
import { AlertText, Btn, Lucide, linkTo, pageSheets, useSheet, useTokens } from "../../ui";
import { moveReasonKey } from "./moveReasonKey";

interface MoveCardProps {
  service: BotsServiceStatus;
  onMoved(): void;
}

const NOTHING_MOVED: BotMoveResult = { moved: 0, failed: [] };

/** Moves the device's bots to the bot server, and tells what came of it. */
export function MoveCard({ service: { mode, movable }, onMoved }: MoveCardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const provider = useDataValue((data) => data.provider);
  const { busy, run } = useOneAtATime();
  const [{ moved, failed }, setResult] = useState(NOTHING_MOVED);
  const [needsWallet, setNeedsWallet] = useState(false);

  async function move() {
    setResult(NOTHING_MOVED);
    setNeedsWallet(false);
    const ended = await run(() => provider.moveBrowserBots());
    if (!ended) return;
    onMoved();
    if (ended.failed.includes("wallet_not_set")) setNeedsWallet(true);
    else setResult(ended);
  }

  // A bot whose move had no answer may turn out to have arrived.
  const stay = Math.min(failed.length, movable);
  const result = joinSentences(
    moved > 0 && t("bots.move.done", { count: moved }),
    stay > 0 && t("bots.move.failed", { count: stay, reason: t(moveReasonKey(failed)) }),
  );

  if (mode === "unreachable" || mode === "browser") return null;
  if (movable === 0 && !result) return null;
  return (
    <View testID="bots-move-card" style={[page.card, styles.card]}>
      <Lucide name="Server" width={16} color={brandPrimary} />
      <View style={styles.lines}>
        {movable > 0 && (
          <>
            <Text style={page.boxTitle}>{t("bots.move.title", { count: movable })}</Text>
            <Text style={page.note}>{t("bots.move.body")}</Text>
          </>
        )}
        {needsWallet && (
          <AlertText testID="bots-move-wallet" style={page.problem}>
            {t.rich("bots.move.needWallet", { account: linkTo("/account") })}
          </AlertText>
        )}
        {result !== "" && (
          <AlertText polite testID="bots-move-result" style={page.note}>
            {result}
          </AlertText>
        )}
        {movable > 0 && (
          <Btn
            label={t("bots.move.button")}
            busy={busy}
            onPress={move}
            style={styles.move}
            testID="bots-move-btn"
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", gap: 10, padding: 16 },
  lines: { flex: 1, gap: 8 },
  move: { marginTop: 4 },
});
