import { type BotInstance, isOnAccount } from "../../bots/botRecords";
import type { BotSimulationState } from "../../bots/results/botSimulationState";
import type { SimSummary } from "../../engine/simulation/simSummary";
import type { TextKey } from "../../messages/catalogs";

interface BotStatusLine {
  text: TextKey;
  tone?: "warning" | "loss";
  /** Answers something that the user just did. */
  isAlert?: boolean;
  testID?: string;
}

/** What the lines say of a run. */
export interface RunStatus extends Pick<BotSimulationState, "status" | "serverError"> {
  summary: Pick<
    SimSummary,
    "waiting" | "stopped" | "positions" | "markFromQuote" | "gap" | "gridTooTight"
  > | null;
}

interface Situation {
  bot: BotInstance;
  run: RunStatus;
  isMarketClosed: boolean;
  /** Whether the bot server would take this device bot. */
  canMove: boolean;
  /** Why the bot's last action failed. */
  actionError: TextKey | null;
}

/** What a bot is doing, then what its owner should know about its figures. */
export function statusLines(situation: Situation): BotStatusLine[] {
  const { bot, run, canMove, actionError } = situation;
  const { summary } = run;
  const onServer = bot.runsOn === "server";
  const where = onServer ? "whereServer" : canMove ? "whereBrowser" : "whereBrowserStays";
  // A stopped bot runs nowhere, but a device may still be its only place.
  const isSomewhere = bot.runsOn && !(onServer && bot.status === "stopped");
  const hasOpenPositions = summary && !summary.waiting && summary.positions.length > 0;
  const lines: [applies: unknown, line: BotStatusLine][] = [
    [true, { text: `simBot.${doing(situation)}` }],
    // Not before the line above it is final: a longer one would push it down.
    [
      isSomewhere && (summary || run.status === "unavailable"),
      { text: `simBot.${where}`, testID: "bot-runs-on" },
    ],
    [isOnAccount(bot) && summary, { text: "simBot.accountFigures", testID: "bot-account-figures" }],
    [
      onServer && run.serverError && summary,
      { text: "simBot.serverStale", tone: "warning", testID: "bot-server-stale" },
    ],
    [
      onServer && bot.server?.health === "error" && bot.server.lastError,
      { text: "simBot.serverRunError", tone: "loss", testID: "bot-server-error" },
    ],
    [
      actionError,
      {
        text: actionError ?? "simBot.actionError.other",
        tone: "loss",
        isAlert: true,
        testID: "bot-action-error",
      },
    ],
    [
      hasOpenPositions && !run.serverError,
      { text: summary?.markFromQuote ? "simBot.markLive" : "simBot.markClose" },
    ],
    [summary?.gap, { text: "simBot.gap", tone: "warning" }],
    [
      summary?.gridTooTight,
      { text: "simBot.gridTooTight", tone: "loss", testID: "sim-grid-too-tight" },
    ],
  ];
  return lines.filter(([applies]) => applies).map(([, line]) => line);
}

function doing({ bot, run: { status, summary }, isMarketClosed }: Situation) {
  // The strategy has closed its positions before the account has.
  const isClosing = isOnAccount(bot) || !summary?.stopped;
  if (bot.server?.status === "stopping" && isClosing) return "statusStopping";
  const isStopped = bot.status === "stopped";
  // A bot on this device has its positions closed only when price and bars are known.
  if (summary?.stopped || (isStopped && bot.runsOn === "server")) return "statusStopped";
  if (status === "unavailable") {
    return bot.runsOn === "server" ? "statusServerUnavailable" : "statusUnavailable";
  }
  if (!summary || isStopped) return "statusLoading";
  if (bot.status === "paused") return "statusPaused";
  if (summary.waiting) return isMarketClosed ? "statusWaitingClosed" : "statusWaiting";
  return isMarketClosed ? "statusRunningClosed" : "statusRunning";
}
