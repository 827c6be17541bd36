import { useTranslations } from "use-intl";
import { HighDrawdownBadge } from "../../backtest/HighDrawdownBadge";
import { HIGH_DRAWDOWN_PCT } from "../../backtest/highDrawdown";
import type { TierSummary } from "../../backtest/strategyBacktest";

interface PresetWarningProps {
  summary: TierSummary | null;
  testID: string;
}

/** Marks a preset that fell far on some market. */
export function PresetWarning({ summary, testID }: PresetWarningProps) {
  const t = useTranslations("strategyFrame");
  return (
    <HighDrawdownBadge
      named
      testID={testID}
      drawdownPct={summary?.worstDrawdownPct}
      label={t("highDrawdownHint", { pct: HIGH_DRAWDOWN_PCT })}
    />
  );
}
