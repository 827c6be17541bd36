import { useTranslations } from "use-intl";
import { EquityCurve } from "../../../charts/EquityCurve";
import { Card, EmptyBox } from "../../../ui";

interface ResultCardProps {
  /** Result in percent by time, oldest first. */
  points: readonly [number, number][];
}

/** How a run's result came about. */
export function ResultCard({ points }: ResultCardProps) {
  const t = useTranslations("pilot.chart");
  return (
    <Card title={t("equity")}>
      {points.length > 1 ? (
        <EquityCurve
          points={points.map(([, pct], place) => [place, pct])}
          height={110}
          label={t("equity")}
          testID="pilot-equity-chart"
        />
      ) : (
        <EmptyBox height={110}>{t("equityEmpty")}</EmptyBox>
      )}
    </Card>
  );
}
