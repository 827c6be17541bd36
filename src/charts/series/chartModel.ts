import type { TickMarkType } from "../axis/tickMarkType";
import type { LabelBox } from "../axis/valueLabel";
import type { TextRuler } from "./textRuler";
import type { LinePoint } from "./toLineData";

export interface ChartSeries {
  id: string;
  color: string;
  data: readonly LinePoint[];
  /** Fills the space between the line and the pane's top edge, shaded from top to bottom. */
  area?: ChartArea;
  /** A dashed line across the pane at one value. */
  priceLine?: { price: number; color: string };
}

/** The opacities are apart from the colour: a phone's gradients take no notice of a colour's own. */
interface ChartArea {
  color: string;
  topOpacity: number;
  bottomOpacity: number;
}

export interface Chart {
  series: readonly ChartSeries[];
  /** Of the whole box with its axes. */
  height: number;
  priceFormatter(value: number): string;
  /** Writes a time in Unix seconds. */
  tickMarkFormatter(time: number, type: TickMarkType): string;
}

/** The space that a chart is laid out in. */
export interface ChartBox {
  width: number;
  pixelRatio: number;
}

/** Null without points, or while the ruler misses texts that it needs. */
export type ModelBuilder = (chart: Chart, box: ChartBox, ruler: TextRuler) => ChartModel | null;

/** All that is drawn of a chart, with its place. */
export interface ChartModel {
  paneWidth: number;
  paneHeight: number;
  axisWidth: number;
  /** The left edges and the top edges of the grid's lines. */
  vertLines: number[];
  horzLines: number[];
  paths: ChartPath[];
  priceLabels: { text: string; y: number }[];
  valueLabels: (LabelBox & { id: string; text: string; color: string; foreground: string })[];
  timeLabels: { index: number; text: string; x: number; width: number; bold: boolean }[];
}

export interface ChartPath {
  id: string;
  color: string;
  line: string;
  fill?: ChartArea & { path: string };
  priceLine?: { y: number; color: string };
}
