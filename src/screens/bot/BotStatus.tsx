import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import type { EngineTimeframe } from "../../bots/engine/engineTimeframe";
import { readSimJournal } from "../../bots/notices/journal";
import type { BotSimulationState } from "../../bots/runner/botSimulationState";
import { moveBody } from "../../bots/server/createBody";
import { useMarketState } from "../../data/useData";
import type { TextKey } from "../../messages/catalogs";
import { AlertText, text, themed, useLocalTime, useSheet } from "../../ui";
import { statusLines } from "./statusLines";

interface BotStatusProps {
  bot: BotInstance;
  run: BotSimulationState;
  timeframe: EngineTimeframe;
  actionError: TextKey | null;
}

/** What the bot is doing, in sentences. */
export function BotStatus({ bot, run, timeframe, actionError }: BotStatusProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const localTime = useLocalTime();
  const isMarketClosed = useMarketState().data?.state === "market_closed";
  const canMove = bot.runsOn === "browser" && moveBody(bot, readSimJournal(), Date.now()).ok;
  const next = localTime(run.summary?.nextBarCloseUtc ?? null);
  const values = {
    timeframe,
    time: next,
    next,
    last: localTime(run.summary?.lastBarCloseUtc ?? null),
    code: bot.server?.lastError ?? "",
  };
  const lines = statusLines({ bot, run, isMarketClosed, canMove, actionError });
  const isAwaited = bot.status === "running" && !run.summary && run.status !== "unavailable";
  return (
    <View testID="sim-status" style={[sheet.lines, isAwaited && sheet.awaited]}>
      {lines.map((line) => {
        const Line = line.isAlert ? AlertText : Text;
        return (
          <Line
            key={line.text}
            testID={line.testID}
            style={[sheet.line, line.tone && sheet[line.tone]]}
          >
            {t(line.text, values)}
          </Line>
        );
      })}
    </View>
  );
}

const sheets = themed((c) => ({
  lines: { gap: 6 },
  // As high as a running bot's text, so that the page stays where it is when the figures come.
  awaited: { minHeight: 80 },
  line: { ...text(12.5, c.textSecondary), lineHeight: 18.5 },
  warning: { color: "#f59e0b" },
  loss: { color: c.loss },
}));
