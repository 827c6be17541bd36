import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { exactWidth } from "../ui";
import { asImage } from "./asImage";
import { buildModel } from "./series/buildModel";
import { ChartDrawing } from "./series/ChartDrawing";
import type { Chart, ModelBuilder } from "./series/chartModel";
import { TextProbes } from "./series/TextProbes";
import { createTextRuler } from "./series/textRuler";
import { useTextWidths } from "./series/useTextWidths";

interface SeriesChartProps extends Chart {
  /** Puts the points on the time axis; by their times unless given. */
  build?: ModelBuilder;
  label?: string;
  testID?: string;
}

/** Lines over time, all of them fitted into the width; drawn once its texts are measured. */
export function SeriesChart({ build = buildModel, label, testID, ...chart }: SeriesChartProps) {
  const [width, setWidth] = useState(0);
  const pixelRatio = useWindowDimensions().scale;
  const ruler = createTextRuler(useTextWidths());
  const model = width > 0 ? build(chart, { width, pixelRatio }, ruler) : null;
  return (
    <View
      testID={testID}
      {...asImage(label)}
      style={[styles.box, { height: chart.height }]}
      onLayout={(event) => {
        const laidOut = exactWidth(event);
        if (Math.abs(laidOut - width) >= 0.01) setWidth(laidOut);
      }}
    >
      <TextProbes probes={[...ruler.missing]} />
      {model && <ChartDrawing model={model} />}
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: "hidden" } });
