import { useState } from "react";
import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { BotRuns } from "../../data/BotRuns";
import { usePositions } from "../../data/usePositions";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import {
  Btn,
  ButtonGroup,
  Card,
  FigureRow,
  figures,
  go,
  pageSheets,
  returnTone,
  StatePanel,
  text,
  themed,
  useSheet,
  useTokens,
} from "../../ui";
import { formatOrDash, formatSignedCurrency } from "../../ui/format";
import { PositionsTable } from "./PositionsTable";
import { sumPositions } from "./sumPositions";

const SIDES = ["all", "long", "short"] as const;

/** What the user's bots hold, which moves with the prices while it is shown. */
export function SimulatedPositions() {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const { positions, state, isChecking, outOfSight, hasOldPrices, hasOthers, runs } =
    usePositions();
  const [side, setSide] = useState<(typeof SIDES)[number]>("all");
  const isKnown = state === "known";
  const shown = positions.filter(({ direction }) => side === "all" || direction === side);
  const sum = sumPositions(positions);

  function list() {
    if (positions.length > 0 || state === "awaited") {
      const isAwaited = state === "awaited" && (isChecking || positions.length === 0);
      return <PositionsTable positions={shown} isAwaited={isAwaited} />;
    }
    if (!isKnown) return null;
    return (
      <StatePanel
        testID="positions-empty"
        title={t("positions.noPositions")}
        note={hasOthers ? undefined : t("positions.noPositionsDesc")}
        action={
          <Btn
            kind="link"
            role="link"
            label={t("homeV2.nav.createBot")}
            onPress={() => go("/bots/new")}
            testID="positions-create-bot"
          />
        }
      />
    );
  }

  return (
    <Card title={t("positions.simulatedTitle")} end={<DataSourceBadge />}>
      <BotRuns {...runs} />
      {outOfSight && (
        <Text accessibilityRole="summary" testID="positions-server" style={page.note}>
          {t(`bots.server.${outOfSight}`)}
        </Text>
      )}
      {state === "lacksBars" && (
        <StatePanel testID="positions-unavailable" note={t("simBot.statusUnavailable")} />
      )}
      <FigureRow
        figures={[
          {
            label: t("positions.openPositions"),
            value: formatOrDash(isKnown ? sum.count : null),
            testID: "positions-open-count",
          },
          {
            label: t("positions.totalFloatingPnl"),
            value: isKnown ? formatSignedCurrency(sum.pnlUsd, "USD", locale) : "—",
            tone: isKnown ? tokens[returnTone(sum.pnlUsd)] : undefined,
            testID: "positions-total-pnl",
          },
          {
            label: t("positions.botsWithPositions"),
            value: formatOrDash(isKnown ? sum.bots : null),
            testID: "positions-bots-count",
          },
        ]}
      />
      {state !== "outOfSight" && (
        <View style={sheet.filter}>
          <ButtonGroup
            labelHidden
            look="filled"
            label={t("botDetail.directionCol")}
            options={SIDES.map((id) => ({ id, label: t(`positions.filter.${id}`) }))}
            value={side}
            onChange={setSide}
            testPrefix="positions-filter"
          />
          {isKnown && (
            <Text
              testID="positions-filter-count"
              accessibilityLabel={`${t("positions.openPositions")}: ${shown.length}`}
              style={sheet.count}
            >
              {shown.length}
            </Text>
          )}
        </View>
      )}
      {list()}
      {hasOldPrices && <Text style={page.note}>{t("simBot.markClose")}</Text>}
    </Card>
  );
}

const sheets = themed((c) => ({
  filter: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  count: { ...text(12, c.textSecondary), ...figures },
}));
