import { useEffect, useRef } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { type BotInstance, isOnAccount } from "../../bots/botRecords";
import { presetTier } from "../../engine/catalog/presetTier";
import type { EngineTimeframe } from "../../engine/engineTimeframe";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { DialogButton } from "../../shell/DialogButton";
import {
  Btn,
  Card,
  go,
  Lucide,
  PageTitle,
  pageSheets,
  sentence,
  Tag,
  Tappable,
  themed,
  useLocalTime,
  useProto,
  useSheet,
  useTokens,
} from "../../ui";
import type { BotAction } from "./useBotActions";

interface BotHeaderProps {
  bot: BotInstance;
  timeframe: EngineTimeframe;
  /** An action is under way. */
  busy: boolean;
  onAct(action: BotAction): void;
}

/** Which bot this is, and what can be done with it. */
export function BotHeader({ bot, timeframe, busy, onAct }: BotHeaderProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { gain, loss, brandPrimary, textSecondary } = useTokens();
  const localTime = useLocalTime();
  const { openDialog, closeDialog } = useProto();
  const { name, symbol, strategyId, status, createdAt } = bot;
  const onAccount = isOnAccount(bot);
  const tone = { running: gain, stopped: loss, paused: brandPrimary }[status];
  const facts = [
    symbol,
    t("simBot.engineLine", {
      engine: t(`strategy.${strategyId}.name`),
      preset: t(`strategy.preset.${presetTier(bot)}`),
      timeframe,
    }),
    t("simBot.createdAt", { time: localTime(Date.parse(createdAt) / 1000) }),
  ];

  const closeQuestion = useRef(() => {});
  // A browser's way back leaves dialogs open, and this one names no bot.
  useEffect(() => () => closeQuestion.current(), []);
  const askToStop = () => {
    closeQuestion.current = openDialog({
      title: t("proto.stopTitle"),
      body: (
        <Text style={page.paragraph}>
          {onAccount ? t("account.browserData.stopConfirm", { count: 1 }) : t("proto.stopBody")}
        </Text>
      ),
      footer: (
        <>
          <DialogButton label={t("common.cancel")} onPress={closeDialog} />
          <DialogButton
            kind="loss"
            label={t("common.confirm")}
            onPress={() => {
              closeDialog();
              onAct("stopBot");
            }}
            testID="confirm-stop-btn"
          />
        </>
      ),
    });
  };

  return (
    <Card>
      <View style={sheet.top}>
        <Tappable
          accessibilityRole="link"
          accessibilityLabel={t("common.backToBots")}
          hitSlop={14}
          onPress={() => go("/bots")}
          style={sheet.back}
        >
          <Lucide name="ArrowLeft" width={16} color={textSecondary} />
        </Tappable>
        <View style={sheet.about}>
          <View style={sheet.wrap}>
            <PageTitle numberOfLines={1} style={sheet.name}>
              {name}
            </PageTitle>
            <View style={sheet.chips}>
              <Tag live testID="bot-status-chip" tone={tone}>
                {t(`common.${status}`)}
              </Tag>
              {!onAccount && <DataSourceBadge />}
            </View>
          </View>
          <View style={sheet.wrap}>
            {facts.map((fact) => (
              <Text key={fact} style={sheet.fact}>
                {fact}
              </Text>
            ))}
          </View>
        </View>
      </View>
      {status !== "stopped" && (
        <View style={sheet.buttons}>
          <Btn
            kind={status === "running" ? "secondary" : "gain"}
            label={t(status === "running" ? "botDetail.pause" : "botDetail.resume")}
            disabled={busy}
            onPress={() => onAct(status === "running" ? "pauseBot" : "resumeBot")}
            style={sheet.button}
            testID="pause-bot-btn"
          />
          <Btn
            kind="lossTint"
            label={t("botDetail.stop")}
            disabled={busy}
            onPress={askToStop}
            style={sheet.button}
            testID="stop-bot-btn"
          />
        </View>
      )}
    </Card>
  );
}

const sheets = themed((c) => ({
  top: { flexDirection: "row", gap: 12 },
  back: { paddingTop: 7 },
  about: { flex: 1, minWidth: 0, gap: 6 },
  wrap: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 10, rowGap: 6 },
  name: { flexShrink: 1 },
  chips: { flexDirection: "row", alignItems: "center", gap: 10 },
  fact: sentence(12, c.textSecondary),
  buttons: { flexDirection: "row", gap: 10 },
  button: { flex: 1 },
}));
