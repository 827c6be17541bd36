/*
 * A strip that scrolls sideways, with a chip for each timeframe, a switch for the averages and, if
 * a drawing is given, tools for zoom and for the way back to the newest bar. The chips report a
 * press to the callbacks, and their look follows the props. The tools call the chart through its
 * ref instead, so no zoom or place is kept here; useIsAtLatest tells when the last tool has
 * nothing to do.
 */
import type { RefObject } from "react";
import { ScrollView, Text, View } from "react-native";
import { CANDLE_TIMEFRAMES, type CandleTimeframe } from "../../market/bars/timeframes";
import { Lucide, type LucideName, Tappable, text, themed, useSheet, useTokens } from "../../ui";
import type { KlineHandle } from "./Kline";
import { type KlineState, useIsAtLatest } from "./klineState";
import type { KlineLabels } from "./useKlineLabels";

/** The timeframes that a chart offers. */
const MARKET_TIMEFRAMES = CANDLE_TIMEFRAMES;

interface KlineToolbarProps {
  state: KlineState;
  seriesKey: string;
  timeframe: CandleTimeframe;
  onTimeframeChange(timeframe: CandleTimeframe): void;
  showMa: boolean;
  /**
   * Carries no value: whoever holds showMa has to flip it.
   */
  onToggleMa(): void;
  labels: KlineLabels;
  /** Gets buttons for zoom and place; none where fingers do that. */
  drawing: RefObject<KlineHandle | null> | null;
  /**
   * Turns off the tools, which have no bars to act on; the chips stay usable, so another timeframe
   * can still be picked.
   */
  isEmpty: boolean;
}

/**
 * The two zoom steps undo each other: 2/3 takes a bar's room from 9 to 6, and 1.5 takes it back to
 * 9, unless the chart sets a limit. While the ref is empty, a press on a tool does nothing.
 */
export function KlineToolbar(props: KlineToolbarProps) {
  const { timeframe, onTimeframeChange, showMa, onToggleMa, labels, drawing, isEmpty } = props;
  const sheet = useSheet(sheets);
  // Read even without a drawing, since a hook has to run on each render.
  const isAtLatest = useIsAtLatest(props.state, props.seriesKey);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      accessibilityLabel={labels.title}
      style={sheet.bar}
      contentContainerStyle={sheet.row}
    >
      {MARKET_TIMEFRAMES.map((choice) => (
        <Chip
          key={choice}
          testID={`market-timeframe-${choice}`}
          text={choice}
          selected={choice === timeframe}
          onPress={() => onTimeframeChange(choice)}
        />
      ))}
      <Chip
        testID="market-chart-ma-toggle"
        text="MA"
        label={labels.averages}
        selected={showMa}
        onPress={onToggleMa}
      />
      {drawing && (
        <>
          <View style={sheet.divider} />
          <Tool
            icon="Minus"
            label={labels.zoomOut}
            disabled={isEmpty}
            onPress={() => drawing.current?.zoomBy(2 / 3)}
          />
          <Tool
            icon="Plus"
            label={labels.zoomIn}
            disabled={isEmpty}
            onPress={() => drawing.current?.zoomBy(1.5)}
          />
          <Tool
            icon="ChevronsRight"
            label={labels.latest}
            disabled={isEmpty || isAtLatest}
            onPress={() => drawing.current?.latest()}
          />
        </>
      )}
    </ScrollView>
  );
}

interface ChipProps {
  testID: string;
  text: string;
  /** What a screen reader says in place of the text. */
  label?: string;
  selected: boolean;
  onPress(): void;
}

/**
 * The text prop is renamed so that it doesn't hide the imported text helper, and it is the default
 * for label. The touch area grows only up and down, because the neighbours at the sides are just 3
 * units away.
 */
function Chip({ testID, text: shown, label = shown, selected, onPress }: ChipProps) {
  const sheet = useSheet(sheets);
  return (
    <Tappable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-selected={selected}
      hitSlop={{ top: SLOP, bottom: SLOP }}
      onPress={onPress}
      style={[sheet.chip, selected && sheet.selected]}
    >
      <Text maxFontSizeMultiplier={1.4} style={[sheet.chipText, selected && sheet.selectedText]}>
        {shown}
      </Text>
    </Tappable>
  );
}

interface ToolProps {
  icon: LucideName;
  label: string;
  disabled: boolean;
  onPress(): void;
}

/**
 * Shares the chip's shape but shows an icon alone, so label is what a screen reader has to go by.
 */
function Tool({ icon, label, disabled, onPress }: ToolProps) {
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  return (
    <Tappable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={[sheet.chip, disabled && sheet.disabled]}
    >
      <Lucide name={icon} width={14} color={textSecondary} />
    </Tappable>
  );
}

/**
 * Added above and below a chip of 28, it gives 28 + 2 * 8 = 44 units to touch. The row's padding
 * makes that room inside the scroll view and the bar's negative margin takes it back from the
 * layout, so all three have to use the same value.
 */
const SLOP = 8;

const sheets = themed((c) => ({
  // High enough for the touches above and below its chips: it cuts them off at its edge.
  bar: { marginVertical: -SLOP },
  row: { flexGrow: 1, alignItems: "center", gap: 3, paddingVertical: SLOP },
  chip: {
    alignItems: "center",
    justifyContent: "center",
    flexGrow: 1,
    minWidth: 32,
    maxWidth: 46,
    height: 28,
    paddingHorizontal: 4,
    borderRadius: 6,
  },
  selected: { backgroundColor: c.bgElevated },
  chipText: text(12, c.textSecondary, "500"),
  selectedText: { color: c.brandPrimary },
  divider: { width: 1, height: 16, marginHorizontal: 4, backgroundColor: c.borderSubtle },
  disabled: { opacity: 0.45 },
}));
