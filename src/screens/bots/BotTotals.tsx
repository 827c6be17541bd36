import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { useRunResults } from "../../bots/results/runResults";
import { summarizeBots } from "../../bots/results/summarizeBots";
import { Card, FigureRow, returnTone, useTokens } from "../../ui";
import { formatCurrency, formatOrDash } from "../../ui/format";

const UNKNOWN = { total: null, running: null, pnlUsd: null };

interface BotTotalsProps {
  /** Null while it isn't known which there are. */
  bots: BotInstance[] | null;
}

/** How many bots there are, how many of them run, and what all of them came to. */
export function BotTotals({ bots }: BotTotalsProps) {
  const t = useTranslations("home.myBots");
  const tokens = useTokens();
  const results = useRunResults();
  const { total, running, pnlUsd } = bots ? summarizeBots(bots, results) : UNKNOWN;
  const totals = [
    { label: t("total"), value: formatOrDash(total) },
    { label: t("active"), value: formatOrDash(running), tone: bots ? tokens.gain : undefined },
    {
      label: t("totalPnl"),
      value: formatOrDash(pnlUsd, (usd) => formatCurrency(usd)),
      tone: tokens[returnTone(pnlUsd, "textPrimary")],
    },
  ];
  return (
    <Card>
      <FigureRow figures={totals} />
    </Card>
  );
}
