import { useTranslations } from "use-intl";
import type { StrategyBacktest } from "../../backtest/strategyBacktest";
import { strategyHref } from "../../bots/pageLinks";
import { ENGINE_IDS } from "../../engine/catalog";
import type { FitScores } from "../../market/regime/regime";
import type { Answer } from "../../platform/requests/askAgain";
import { DialogButton } from "../../shell/DialogButton";
import { go, Pairs, useProto } from "../../ui";
import { AllStrategies } from "./AllStrategies";
import { EngineCard } from "./EngineCard";
import { HomeSection } from "./HomeSection";

interface OverviewEnginesProps {
  /** How well each engine suits the market now, where that is known. */
  fit: Partial<FitScores> | null;
  backtest: Answer<StrategyBacktest>;
}

/** The four engines: what they are for, and what they made. */
export function OverviewEngines({ fit, backtest }: OverviewEnginesProps) {
  const t = useTranslations();
  const { openDialog, closeDialog } = useProto();

  const openAll = () =>
    openDialog({
      title: t("proto.allStrategies"),
      body: (
        <AllStrategies
          fit={fit}
          onPick={(engine) => {
            closeDialog();
            go(strategyHref(engine));
          }}
        />
      ),
      footer: <DialogButton kind="primary" label={t("proto.gotIt")} onPress={closeDialog} />,
    });

  return (
    <HomeSection
      title={t("homeV2.strategyHeading")}
      more={{ label: t("homeV2.strategyViewAll"), role: "button", onPress: openAll }}
      subtitle={t("overview.strategies.subtitle")}
    >
      <Pairs testID="hv2-strategy-grid">
        {ENGINE_IDS.map((engine) => (
          <EngineCard
            key={engine}
            engine={engine}
            score={fit?.[engine] ?? null}
            backtest={backtest}
          />
        ))}
      </Pairs>
    </HomeSection>
  );
}
