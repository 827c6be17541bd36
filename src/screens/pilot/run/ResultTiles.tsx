import { useLocale, useTranslations } from "use-intl";
import type { PilotReadout } from "../../../pilot/pilotView";
import { changeTone, FigureTiles } from "../../../ui";
import { formatSignedCurrency, formatSignedPct } from "../../../ui/format";

interface ResultTilesProps {
  view: PilotReadout;
  isPaused: boolean;
}

/** What a run has come to, in four figures. */
export function ResultTiles({ view, isPaused }: ResultTilesProps) {
  const t = useTranslations("pilot.tile");
  const locale = useLocale();
  const { winRatePct, maxDrawdownPct, barsToCheckpoint } = view;
  const money = (usd: number) => ({
    value: formatSignedCurrency(usd, "USD", locale),
    tone: changeTone(usd, "textPrimary"),
  });
  const trades = t("trades", { count: view.tradeCount });
  const winRate = winRatePct !== null && t("winRate", { rate: winRatePct.toFixed(0) });
  return (
    <FigureTiles
      tiles={[
        {
          id: "pilot-tile-return",
          label: t("return"),
          ...money(view.returnUsd),
          note: formatSignedPct(view.returnPct),
        },
        {
          id: "pilot-tile-realized",
          label: t("realized"),
          ...money(view.realizedUsd),
          note: winRate ? `${trades} · ${winRate}` : trades,
        },
        {
          id: "pilot-tile-floating",
          label: t("floating"),
          ...money(view.floatingUsd),
          note: t("exposure", { pct: view.exposureUsedPct.toFixed(0) }),
        },
        {
          id: "pilot-tile-drawdown",
          label: t("drawdown"),
          value: `${maxDrawdownPct.toFixed(2)}%`,
          tone: maxDrawdownPct > 0 ? "loss" : "textPrimary",
          note:
            barsToCheckpoint === null || isPaused
              ? undefined
              : t("nextCheckpoint", { count: barsToCheckpoint }),
          noteLines: 1,
        },
      ]}
    />
  );
}
