import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { alpha } from "../alpha";
import { CARD_PADDING } from "../Card";
import { pageSheets } from "../pageSheets";
import { text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { SiteTable } from "./SiteTable";
import { TableText } from "./TableText";

export interface AutoTableRow {
  key: string;
  testID?: string;
  /** One for each column: a text, or a view like `TableText`. */
  cells: readonly ReactNode[];
  /** Makes the row a button. */
  onPress?(): void;
  selected?: boolean;
  /** What a screen reader adds to the row's texts. */
  hint?: string;
}

interface AutoTableProps {
  columns: readonly { head: string; right?: boolean }[];
  rows: readonly AutoTableRow[];
  /** With more room around the texts, a line under the heads, and as wide as the card around it. */
  roomy?: boolean;
  /** The table fills this width even in a narrower space. */
  minWidth?: number;
  /** The table scrolls within this height. */
  maxHeight?: number;
  testID?: string;
}

/** A measured table in the look that the pages share. */
export function AutoTable({ columns, rows, roomy = false, testID, ...size }: AutoTableProps) {
  const sheet = useSheet(sheets);
  const { tableHead } = useSheet(pageSheets);
  const [headStyle, headText, cellStyle] = roomy
    ? [sheet.ruled, tableHead, sheet.roomyCell]
    : [sheet.head, sheet.headText, sheet.cell];
  const styleOf = (column: number) => [
    cellStyle,
    roomy && column === 0 && sheet.first,
    roomy && column === columns.length - 1 && sheet.last,
  ];

  const table = (
    <SiteTable
      {...size}
      tableTestID={testID}
      cellPadding={roomy ? 24 : 10}
      head={columns.map(({ head, right }, column) => ({
        align: right ? "right" : "left",
        style: [styleOf(column), headStyle],
        content: (
          <Text numberOfLines={1} style={headText}>
            {head}
          </Text>
        ),
      }))}
      rows={rows.map(({ cells, selected, onPress, ...row }, index) => ({
        ...row,
        onPress,
        selected,
        style: [!(roomy && index === 0) && sheet.row, onPress && selected && sheet.selected],
        cells: cells.map((content, column) => ({
          align: columns[column]?.right ? "right" : "left",
          style: [styleOf(column), onPress && sheet.thumbHigh],
          content: typeof content === "string" ? <TableText>{content}</TableText> : content,
        })),
      }))}
    />
  );
  return roomy ? <View style={sheet.wide}>{table}</View> : table;
}

const sheets = themed((c) => ({
  row: { borderTopWidth: 1, borderColor: c.rowLine },
  ruled: { borderBottomWidth: 1, borderColor: c.borderSubtle },
  selected: { backgroundColor: alpha(c.brandPrimary, 0.1) },
  head: { paddingTop: 0, paddingBottom: 9 },
  headText: text(10, c.headText),
  cell: { paddingHorizontal: 5, paddingVertical: 6 },
  wide: { marginHorizontal: -CARD_PADDING },
  /** For a row that answers a press. */
  thumbHigh: { paddingVertical: 13 },
  roomyCell: { paddingHorizontal: 12, paddingVertical: 10 },
  // In line with the card's title, and as wide as any other cell.
  first: { paddingLeft: CARD_PADDING, paddingRight: 8 },
  last: { paddingLeft: 8, paddingRight: CARD_PADDING },
}));
