import { type ReactNode, useRef, useState } from "react";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import { useTranslations } from "use-intl";
import { Icon, Tappable, text, themed, useSheet, useTokens } from "../../ui";
import type { KlineHeaderParts } from "../kline";
import { FullScreen } from "./FullScreen";
import { LiveMarketCandles } from "./LiveMarketCandles";
import { useCandleSession } from "./useCandleSession";

interface CandlePanelProps extends Omit<KlineHeaderParts, "headerAction"> {
  symbol: string;
  /** Of the candle area in the page. */
  height: number;
  /** Begins the test ids of the panel and of its button. */
  name: "bot-chart" | "market-chart";
  /** Room around the chart in full screen. */
  inset: number;
  /** What full screen keeps free for all but the candle area, until it is measured. */
  reserve: number;
  /** Of the panel in the page. */
  style?: StyleProp<ViewStyle>;
  /** Draws a header above the chart; without one the button stands in the chart's own. */
  header?(fullScreenButton: ReactNode): ReactNode;
}

/** A symbol's live candles in the page, or over the whole screen. */
export function CandlePanel({
  symbol,
  height,
  name,
  inset,
  reserve,
  style,
  header,
  ...chartHeader
}: CandlePanelProps) {
  const t = useTranslations("markets");
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const session = useCandleSession(symbol);
  const heightInPage = useRef(0);
  /** Height of the gap that the panel leaves in the page; null while it is there itself. */
  const [gap, setGap] = useState<number | null>(null);
  const isFull = gap !== null;

  const button = (
    <Tappable
      testID={`${name}-fullscreen`}
      accessibilityRole="button"
      aria-selected={isFull}
      hitSlop={15}
      onPress={() => setGap(isFull ? null : heightInPage.current)}
      style={sheet.button}
    >
      <Icon name="expand" width={14} color={textSecondary} />
      <Text numberOfLines={1} style={sheet.buttonText}>
        {t(isFull ? "exitFullscreen" : "fullscreen")}
      </Text>
    </Tappable>
  );
  const content = (candleHeight: number) => (
    <>
      {header?.(button)}
      <LiveMarketCandles
        {...chartHeader}
        session={session}
        height={candleHeight}
        exactHeight={isFull}
        headerAction={header ? undefined : button}
      />
    </>
  );

  if (isFull) {
    return (
      <View style={{ height: gap }}>
        <FullScreen
          testID={`${name}-panel`}
          label={t("chartFullscreen", { symbol })}
          inset={inset}
          reserve={reserve}
          onClose={() => setGap(null)}
        >
          {content}
        </FullScreen>
      </View>
    );
  }
  return (
    <View
      testID={`${name}-panel`}
      onLayout={({ nativeEvent }) => {
        heightInPage.current = nativeEvent.layout.height;
      }}
      style={style}
    >
      {content(height)}
    </View>
  );
}

const sheets = themed((c) => ({
  button: { flexDirection: "row", alignItems: "center", gap: 5 },
  buttonText: text(12, c.textSecondary, "500"),
}));
