import { useTranslations } from "use-intl";
import { EquityCurve } from "../../../charts/EquityCurve";
import type { PilotLogEntry } from "../../../pilot/pilotSession";
import type { PilotReadout } from "../../../pilot/pilotView";
import { Card, EmptyBox } from "../../../ui";

interface ResultCardProps {
  points: PilotReadout["equity"];
  log: PilotLogEntry[];
  barSeconds: number;
  toUtc(brokerSec: number): number;
}

const HEIGHT = 110;

/** A run's result from bar to bar, and where it was steered. */
export function ResultCard({ points, log, barSeconds, toUtc }: ResultCardProps) {
  const t = useTranslations("pilot.chart");
  const stops = log.filter(({ kind }) => kind === "checkpoint");
  const lastBars = new Set(stops.map(({ time }) => toUtc(time - barSeconds)));
  const steered = points.flatMap(([opened], place) => (lastBars.has(opened) ? [place] : []));
  return (
    <Card title={t("equity")}>
      {points.length > 1 ? (
        <EquityCurve
          points={points.map(([, pct], place) => [place, pct])}
          marks={steered}
          height={HEIGHT}
          label={t("equity")}
          testID="pilot-equity-chart"
        />
      ) : (
        <EmptyBox height={HEIGHT}>{t("equityEmpty")}</EmptyBox>
      )}
    </Card>
  );
}
