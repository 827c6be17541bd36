import { useTranslations } from "use-intl";
import { ArrowLink } from "../../ui";
import { Explained } from "./Explained";

const FIGURES = ["median", "drawdown", "costs", "past"] as const;

/** How to read a backtest. */
export function BacktestFigures() {
  const t = useTranslations("help.backtest");
  return (
    <>
      {FIGURES.map((id) => (
        <Explained key={id} name={t(`${id}.h`)}>
          {t(`${id}.p`)}
        </Explained>
      ))}
      <ArrowLink label={t("open")} to="/backtest" />
    </>
  );
}
