import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { readSimJournal } from "../../bots/journal/journal";
import type { BotSimulationState } from "../../bots/results/botSimulationState";
import { moveBody } from "../../bots/server/createBody";
import { useDataValue } from "../../data/useData";
import type { EngineTimeframe } from "../../engine/engineTimeframe";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import { siteNow } from "../../market/clock/siteNow";
import type { TextKey } from "../../messages/catalogs";
import { AlertText, RoomFor, sentence, themed, useLocalTime, useSheet } from "../../ui";
import { type RunStatus, statusLines } from "./statusLines";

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
  const isMarketClosed = useDataValue(({ marketState }) => marketState.state === "market_closed");
  const canMove = bot.runsOn === "browser" && moveBody(bot, readSimJournal(), siteNow()).ok;
  const { summary, status } = run;

  function linesOf(shown: RunStatus, nextUtc: number | null, lastUtc: number | null) {
    const next = localTime(nextUtc);
    const last = localTime(lastUtc);
    const values = { timeframe, time: next, next, last, code: bot.server?.lastError ?? "" };
    return statusLines({ bot, run: shown, isMarketClosed, canMove, actionError }).map((line) => {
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
    });
  }

  const now = Date.now() / 1000;
  const isAwaited = !summary && status !== "unavailable";
  const likely = isAwaited && linesOf(likelyRun(bot, timeframe), now, now);
  return (
    <RoomFor others={likely && <View style={sheet.lines}>{likely}</View>}>
      <View testID="sim-status" style={sheet.lines}>
        {linesOf(run, summary?.nextBarCloseUtc ?? null, summary?.lastBarCloseUtc ?? null)}
      </View>
    </RoomFor>
  );
}

/** How the run is likely to stand once it is known, so that its text finds room. */
function likelyRun(bot: BotInstance, timeframe: EngineTimeframe): RunStatus {
  const ageSec = (siteNow() - Date.parse(bot.createdAt)) / 1000;
  return {
    status: "ready",
    summary: {
      waiting: ageSec < BAR_SECONDS[timeframe],
      stopped: bot.status === "stopped",
      positions: bot.simulatedPositions,
      markFromQuote: true,
      gap: false,
      gridTooTight: false,
    },
  };
}

const sheets = themed((c) => ({
  lines: { gap: 6 },
  line: sentence(12.5, c.textSecondary),
  warning: { color: c.brandPrimary },
  loss: { color: c.loss },
}));
