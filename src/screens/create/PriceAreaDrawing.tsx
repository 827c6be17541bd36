import { useId } from "react";
import { Text, View } from "react-native";
import { Defs, Line, LinearGradient, Stop, Svg } from "react-native-svg";
import { useTranslations } from "use-intl";
import { asImage } from "../../charts/asImage";
import { SafePath } from "../../charts/SafePath";
import type { PriceSeries } from "../../data/createPriceSeriesReader";
import type { Quote } from "../../market/quote";
import { F, text, themed, useSheet, useTokens } from "../../ui";
import { AREA_WIDTH, priceArea } from "./priceArea";

interface PriceAreaDrawingProps {
  series: PriceSeries;
  quote: Quote | null;
  height: number;
}

/** The line stretches with the screen; the prices beside it keep their size. */
export function PriceAreaDrawing({ series, quote, height }: PriceAreaDrawingProps) {
  const sheet = useSheet(sheets);
  const t = useTranslations();
  const { brandPrimary } = useTokens();
  const gradient = useId();
  const { low, high, line, area, live, labels } = priceArea(series, quote, height);
  const stroke = {
    fill: "none",
    stroke: brandPrimary,
    vectorEffect: "non-scaling-stroke",
  } as const;
  return (
    <View
      {...asImage(`${t("botDetail.priceRange")}: ${low} – ${high}`)}
      style={[sheet.chart, { height }]}
    >
      <View style={sheet.plot}>
        <Svg
          width="100%"
          height="100%"
          viewBox={`0 0 ${AREA_WIDTH} ${height}`}
          preserveAspectRatio="none"
        >
          <Defs>
            <LinearGradient id={gradient} x1={0} y1={0} x2={0} y2={1}>
              <Stop offset={0} stopColor={brandPrimary} stopOpacity={0.32} />
              <Stop offset={1} stopColor={brandPrimary} stopOpacity={0} />
            </LinearGradient>
          </Defs>
          <SafePath d={area} fill={`url(#${gradient})`} />
          <SafePath
            {...stroke}
            d={line}
            strokeWidth={2.2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
          <Line
            {...stroke}
            x2={AREA_WIDTH}
            y1={live.y}
            y2={live.y}
            strokeWidth={1.2}
            strokeDasharray={[3, 3]}
            strokeOpacity={0.8}
          />
        </Svg>
      </View>
      <View style={sheet.scale}>
        {labels.map(({ text, y }) => (
          <Text key={y} allowFontScaling={false} style={[sheet.label, { top: y - 6 }]}>
            {text}
          </Text>
        ))}
        <View style={[sheet.tag, { top: live.y - 9 }]}>
          <Text allowFontScaling={false} style={sheet.tagText}>
            {live.text}
          </Text>
        </View>
      </View>
      <View style={sheet.bounds}>
        <Text testID="chart-min-price">{low}</Text>
        <Text testID="chart-max-price">{high}</Text>
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  chart: { flexDirection: "row", overflow: "hidden" },
  plot: { flex: 1 },
  scale: { width: 64 },
  label: {
    ...text(9, c.textSecondary),
    position: "absolute",
    left: 8,
    fontFamily: F.mono,
    lineHeight: 12,
  },
  tag: {
    position: "absolute",
    left: 4,
    alignItems: "center",
    justifyContent: "center",
    width: 58,
    height: 18,
    borderRadius: 4,
    backgroundColor: c.brandPrimary,
  },
  tagText: { ...text(10, c.onBrand, "700"), fontFamily: F.mono },
  /** Tested, not seen. */
  bounds: { position: "absolute", bottom: 0, left: 0, width: 1, height: 1, overflow: "hidden" },
}));
