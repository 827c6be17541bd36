import { useLocale, useTranslations } from "use-intl";
import { formatBarTime } from "../../market/clock/barTime";
import { type FigureTile, FigureTiles, type ThemeTokens } from "../../ui";
import { formatOrDash } from "../../ui/format";
import { num, pct, plainPct } from "../figureTexts";
import type { BacktestResult } from "./backtestResult";
import { isAnnualisedHidden, shownAnnualReturn, wipedOutAt } from "./runFigures";

interface RunTilesProps {
  result: BacktestResult;
  /** The colour of a return. */
  toneOf(pct: number | null): keyof ThemeTokens;
  /** Which tiles, in their order. */
  names: readonly RunTileName[];
  /** Begins the identifier of each tile. */
  idPrefix: string;
  testID: string;
}

export type RunTileName =
  | "total-return"
  | "max-drawdown"
  | "annual-return"
  | "trades"
  | "win-rate"
  | "profit-factor"
  | "sharpe"
  | "exposure";

/** What a backtest came to. */
export function RunTiles({ result, toneOf, names, idPrefix, testID }: RunTilesProps) {
  const t = useTranslations("backtest");
  const locale = useLocale();
  const { metrics, clock, period } = result;
  const { totalReturnPct } = metrics;
  const annualReturn = shownAnnualReturn(result);
  const wipedOut = wipedOutAt(result);
  const lastDay = formatBarTime(wipedOut, clock, locale, { dateOnly: true });

  const tiles: Record<RunTileName, Omit<FigureTile, "id">> = {
    "total-return": {
      label: t("tile.totalReturn"),
      tone: toneOf(totalReturnPct),
      ...(wipedOut === null
        ? { value: pct(totalReturnPct) }
        : {
            value: t("wipedOut", { date: lastDay.text }),
            size: 13,
            hint: [pct(totalReturnPct), lastDay.title].filter(Boolean).join(" · "),
          }),
    },
    "max-drawdown": {
      label: t("tile.maxDrawdown"),
      value: plainPct(metrics.maxDrawdownPct),
      tone: "loss",
    },
    "annual-return": {
      label: t("tile.annualReturn"),
      value: pct(annualReturn),
      tone: toneOf(annualReturn),
      hint: isAnnualisedHidden(period) ? t("annualShortPeriod") : undefined,
    },
    trades: { label: t("tile.trades"), value: formatOrDash(metrics.trades) },
    "win-rate": { label: t("tile.winRate"), value: plainPct(metrics.winRatePct) },
    "profit-factor": { label: t("tile.profitFactor"), value: num(metrics.profitFactor) },
    sharpe: { label: t("tile.sharpe"), value: num(metrics.sharpe) },
    exposure: { label: t("tile.exposure"), value: plainPct(metrics.exposurePct) },
  };
  return (
    <FigureTiles
      testID={testID}
      tiles={names.map((name) => ({ id: `${idPrefix}-${name}`, ...tiles[name] }))}
    />
  );
}
