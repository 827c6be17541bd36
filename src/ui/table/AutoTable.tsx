import type { ReactNode } from "react";
import { Text } from "react-native";
import { alpha } from "../alpha";
import { pageSheets } from "../pageSheets";
import { figures, text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { SiteTable } from "./SiteTable";

export interface AutoTableRow {
  key: string;
  testID?: string;
  /** One for each column: a text, or a view of its own. */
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
  /** With more room around the texts, and a line under the heads. */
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
    ? [[sheet.roomyCell, sheet.ruled], tableHead, sheet.roomyCell]
    : [sheet.head, sheet.headText, sheet.cell];

  return (
    <SiteTable
      {...size}
      tableTestID={testID}
      cellPadding={roomy ? 24 : 10}
      head={columns.map(({ head, right }) => ({
        align: right ? "right" : "left",
        style: headStyle,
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
          style: cellStyle,
          content:
            typeof content === "string" ? (
              <Text numberOfLines={1} style={sheet.text}>
                {content}
              </Text>
            ) : (
              content
            ),
        })),
      }))}
    />
  );
}

const sheets = themed((c) => ({
  row: { borderTopWidth: 1, borderColor: c.rowLine },
  ruled: { borderBottomWidth: 1, borderColor: c.borderSubtle },
  selected: { backgroundColor: alpha(c.brandPrimary, 0.1) },
  head: { paddingHorizontal: 5, paddingBottom: 9 },
  headText: text(10, c.headText),
  cell: { paddingHorizontal: 5, paddingVertical: 6 },
  roomyCell: { paddingHorizontal: 12, paddingVertical: 10 },
  text: { ...text(12, c.textPrimary), ...figures },
}));
