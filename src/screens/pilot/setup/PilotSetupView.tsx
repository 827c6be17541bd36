import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../../../data/useData";
import { type EngineId, TIERS } from "../../../engine/catalog";
import { BAR_SECONDS } from "../../../market/bars/timeframes";
import { SYMBOL_OPTIONS } from "../../../market/symbols";
import { usdToQuoteRate } from "../../../market/usdToQuoteRate";
import { PILOT_HISTORY_BARS } from "../../../pilot/createBarLoader";
import { clampParam, clampSteering, steeringProblem } from "../../../pilot/steering";
import type { PilotBarHistory } from "../../../pilot/useMt4Bars";
import type { PilotPlayer } from "../../../pilot/usePilotSession";
import {
  AlertText,
  Btn,
  ButtonGroup,
  Card,
  NumberField,
  Pairs,
  pageSheets,
  RoomFor,
  SelectField,
  useLocalTime,
  useSheet,
} from "../../../ui";
import { RetryBars } from "../RetryBars";
import { RhythmPanel } from "../steering/RhythmPanel";
import { SteeringPanel } from "../steering/SteeringPanel";
import type { PilotSetupChoice } from "./pilotSetupChoice";
import { Steps } from "./Steps";
import { useStartDraft } from "./useStartDraft";

interface PilotSetupViewProps {
  engine: EngineId;
  setup: PilotSetupChoice;
  onSetup(setup: PilotSetupChoice): void;
  history: PilotBarHistory;
  onStart: PilotPlayer["start"];
}

const TIMEFRAMES = (["M15", "M30", "H1", "H4"] as const).map((value) => ({ value, label: value }));
const START_BACK = ["250", "500", "750"];

/** Starts a practice run: at once, or after a look at what it trades and how. */
export function PilotSetupView({ engine, setup, onSetup, history, onStart }: PilotSetupViewProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const localTime = useLocalTime();
  const { symbol, timeframe, capital, tier, startBack } = setup;
  const { status, bars, toUtc } = history;
  const { draft, setDraft, startIndex, startPrice } = useStartDraft(engine, setup, bars);
  const { steering, rhythm, guards } = draft;

  const price = bars.at(-1)?.close ?? null;
  const usdToQuote = useDataValue(({ getQuote }) =>
    usdToQuoteRate(symbol, price, getQuote("USDJPY")?.bid ?? null),
  );
  const problem = steeringProblem(engine, clampSteering(engine, steering), symbol);
  const isReady = status === "ready";
  const canStart = isReady && !problem && usdToQuote !== null && startIndex !== null;
  const start = () =>
    canStart &&
    onStart({
      engine,
      symbol,
      timeframe,
      capitalUsd: capital,
      usdToQuote,
      steering,
      rhythm,
      guards,
      startIndex,
    });

  // Before the bars are there it isn't seen, but keeps room for itself.
  const startBar = bars[startIndex ?? bars.length - 1];
  const readyNote = t("pilot.history.ready", {
    count: bars.length || PILOT_HISTORY_BARS,
    timeframe,
    from: localTime(startBar ? toUtc(startBar.time) : Date.now() / 1000),
  });
  const change = (changes: Partial<PilotSetupChoice>) => onSetup({ ...setup, ...changes });
  return (
    <View testID="pilot-setup" style={styles.column}>
      <Card
        title={t("pilot.setup.title", { engine: t(`strategy.${engine}.name`) })}
        subtitle={t(`pilot.how.${engine}`)}
      >
        <Btn
          wide
          kind="primary"
          size={14}
          icon="Play"
          label={t("pilot.setup.start")}
          disabled={!canStart}
          onPress={start}
          style={styles.start}
          testID="pilot-start"
        />
        <View style={styles.notes}>
          <RoomFor others={<Text style={page.note}>{readyNote}</Text>}>
            <Text testID="pilot-history-note" style={page.note}>
              {isReady ? readyNote : t(`pilot.history.${status}`)}
            </Text>
          </RoomFor>
          <RetryBars history={history} />
          {isReady && usdToQuote === null && (
            <AlertText style={page.problem}>{t("pilot.setup.noRate")}</AlertText>
          )}
          {isReady && problem && (
            <AlertText style={page.problem}>{t(`pilot.problem.${problem}`)}</AlertText>
          )}
        </View>
        <Pairs gap={12}>
          <SelectField
            testID="pilot-symbol"
            label={t("pilot.setup.symbol")}
            value={symbol}
            options={SYMBOL_OPTIONS}
            onChange={(next) => change({ symbol: next })}
          />
          <SelectField
            testID="pilot-timeframe"
            label={t("pilot.setup.timeframe")}
            value={timeframe}
            options={TIMEFRAMES}
            onChange={(next) => change({ timeframe: next })}
          />
          <NumberField
            testID="pilot-capital"
            label={t("pilot.setup.capital")}
            value={capital}
            hold={(typed) => clampParam("investment", typed)}
            onChange={(next) => change({ capital: next })}
          />
          <SelectField
            testID="pilot-start-back"
            label={t("pilot.setup.startBack")}
            value={String(startBack)}
            options={START_BACK.map((value) => ({
              value,
              label: t("pilot.setup.barsBack", { count: value }),
            }))}
            onChange={(next) => change({ startBack: Number(next) })}
          />
        </Pairs>
        <ButtonGroup
          tall
          label={t("pilot.setup.preset")}
          columns={3}
          options={TIERS.map((id) => ({ id, label: t(`strategy.preset.${id}`) }))}
          value={tier}
          onChange={(next) => change({ tier: next })}
          testPrefix="pilot-tier"
        />
        <Steps />
      </Card>
      <SteeringPanel
        engine={engine}
        symbol={symbol}
        draft={draft}
        applied={null}
        price={startPrice}
        onChange={setDraft}
      />
      <RhythmPanel
        engine={engine}
        draft={draft}
        barSeconds={BAR_SECONDS[timeframe]}
        onChange={setDraft}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 16 },
  start: { height: 44 },
  notes: { gap: 6 },
});
