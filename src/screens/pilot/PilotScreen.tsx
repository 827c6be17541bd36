import { useDeferredValue, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { EngineCards } from "../../backtest/EngineCards";
import { tierSummary } from "../../backtest/strategyBacktest";
import { useStrategyBacktest } from "../../backtest/useStrategyBacktest";
import { ENGINE_IDS, type EngineId } from "../../engine/catalog";
import { readPilotSession } from "../../pilot/PilotRun";
import { inAnyCase } from "../../platform/router/linkQuery";
import { type LinkedPage, useLinkedQuery } from "../../platform/router/useLinkedQuery";
import { Heading, pageSheets, Tag, useSheet, useTokens } from "../../ui";
import { EngineRun } from "./EngineRun";
import { PilotDashboard } from "./PilotDashboard";

const LINK: LinkedPage<{ engine: EngineId }> = {
  read: (query) => ({ engine: inAnyCase(query.get("engine"), ENGINE_IDS) ?? "grid" }),
  write: ({ engine }) => `/pilot?engine=${engine}`,
  asItCame: true,
};

/** Practice runs: each engine has one, which replays real bars and stops for steering. */
export function PilotScreen() {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const { view, show } = useLinkedQuery(LINK);
  // The picked card is marked at once, however long a slow phone takes to draw the rest.
  const engine = useDeferredValue(view.engine);
  const backtest = useStrategyBacktest();
  const [runs, setRuns] = useState(storedRuns);
  return (
    <View testID="pilot-page" style={page.content}>
      <Heading
        ofPage
        title={t("title")}
        end={
          <Tag testID="data-source-badge" dot={brandPrimary}>
            {t("chip.simulated")}
          </Tag>
        }
      />
      <Text style={page.paragraph}>{t("subtitle")}</Text>
      <View accessibilityLabel={t("enginesTitle")} style={styles.engines}>
        <Text accessibilityRole="header" style={page.cardTitle}>
          {t("enginesTitle")}
        </Text>
        <EngineCards
          chosen={view.engine}
          onChoose={(next) => show({ engine: next })}
          summaryOf={(id) => tierSummary(backtest, id, "balanced")}
          noteOf={(id) => <EngineRun run={runs[id]} />}
          testPrefix="pilot-engine"
          returnTestPrefix="pilot-engine-return"
        />
      </View>
      <PilotDashboard
        key={engine}
        engine={engine}
        isLeft={engine !== view.engine}
        onChange={() => setRuns(storedRuns())}
      />
      <Text testID="pilot-disclaimer" style={page.smallPrint}>
        {t("disclaimer")}
      </Text>
    </View>
  );
}

const storedRuns = () => ({
  grid: readPilotSession("grid"),
  dca: readPilotSession("dca"),
  trend: readPilotSession("trend"),
  breakout: readPilotSession("breakout"),
});

const styles = StyleSheet.create({ engines: { gap: 8 } });
