import { useWindowDimensions, View } from "react-native";
import { themed, useSheet } from "../../ui";
import { LINE_HEIGHT, TIME_AXIS_HEIGHT } from "../axis/axisSizes";
import { hairline } from "../axis/hairline";
import { ChartPane } from "./ChartPane";
import { ChartText } from "./ChartText";
import type { ChartModel } from "./chartModel";

/** The pane with the price axis on its right and the time axis below. */
export function ChartDrawing({ model }: { model: ChartModel }) {
  const sheet = useSheet(sheets);
  const line = hairline(useWindowDimensions().scale);
  const { paneWidth, paneHeight, axisWidth } = model;
  return (
    <>
      <View style={sheet.separator} />
      <View style={sheet.row}>
        <ChartPane model={model} hairline={line} />
        <View style={[sheet.axis, { width: axisWidth, height: paneHeight }]}>
          <View style={[sheet.edge, { width: line, height: paneHeight }]} />
          {model.priceLabels.map(({ text, y }) => (
            <ChartText key={y} style={[sheet.priceLabel, { top: y - LINE_HEIGHT / 2 }]}>
              {text}
            </ChartText>
          ))}
          {model.valueLabels.map(({ id, text, color, foreground, ...box }) => (
            <View key={id} style={[sheet.valueLabel, { backgroundColor: color }, box]}>
              <ChartText style={{ color: foreground }}>{text}</ChartText>
            </View>
          ))}
        </View>
      </View>
      <View style={sheet.separator} />
      <View style={[sheet.axis, { width: paneWidth, height: TIME_AXIS_HEIGHT }]}>
        {model.timeLabels.map(({ index, text, x, width, bold }) => (
          <ChartText key={index} isBold={bold} style={[sheet.timeLabel, { left: x - width / 2 }]}>
            {text}
          </ChartText>
        ))}
      </View>
      <View style={[sheet.edge, { top: paneHeight + 2, width: paneWidth + line, height: line }]} />
    </>
  );
}

const sheets = themed((c, pick) => ({
  separator: { height: 1, backgroundColor: c.rowLine },
  row: { flexDirection: "row" },
  axis: { overflow: "hidden" },
  edge: { position: "absolute", left: 0, backgroundColor: pick("#242A38", "#E2E8F0") },
  priceLabel: { position: "absolute", left: 10 },
  valueLabel: {
    position: "absolute",
    left: 0,
    justifyContent: "center",
    paddingLeft: 10,
    borderTopRightRadius: 2,
    borderBottomRightRadius: 2,
  },
  timeLabel: { position: "absolute", top: 8 },
}));
