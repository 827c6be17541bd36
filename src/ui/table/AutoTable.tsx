import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { alpha } from "../alpha";
import { CARD_PADDING } from "../Card";
import { pageSheets } from "../pageSheets";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { inTwoLines } from "./inTwoLines";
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
  /** Gives the rows room for a thumb, as those have that are buttons. */
  tall?: boolean;
  /** The table fills this width even in a narrower space. */
  minWidth?: number;
  /** The table scrolls within this height. */
  maxHeight?: number;
  /** Columns that stay in sight while the others scroll sideways beneath them. */
  pinned?: readonly number[];
  testID?: string;
}

/** A measured table in a card, as wide as the card, in the look that the pages share. */
export function AutoTable(props: AutoTableProps) {
  const { columns, rows, tall = false, testID, ...settings } = props;
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const alignOf = (column: number) => (columns[column]?.right ? "right" : "left");
  return (
    <View style={sheet.wide}>
      <SiteTable
        {...settings}
        tableTestID={testID}
        gap={12}
        inset={CARD_PADDING}
        head={columns.map(({ head }, column) => ({
          align: alignOf(column),
          style: sheet.head,
          content: (
            <Text style={[page.tableHead, { textAlign: alignOf(column) }]}>
              {inTwoLines(head, 10)}
            </Text>
          ),
        }))}
        rows={rows.map(({ cells, selected, onPress, ...row }) => ({
          ...row,
          onPress,
          selected,
          style: [sheet.row, onPress && selected && sheet.selected],
          cells: cells.map((content, column) => ({
            align: alignOf(column),
            style: [sheet.cell, (tall || onPress) && sheet.thumbHigh],
            content: typeof content === "string" ? <TableText>{content}</TableText> : content,
          })),
        }))}
      />
    </View>
  );
}

const sheets = themed((c) => ({
  wide: { marginHorizontal: -CARD_PADDING },
  head: { justifyContent: "flex-end", paddingBottom: 8 },
  row: { borderTopWidth: 1, borderColor: c.rowLine },
  selected: { backgroundColor: alpha(c.brandPrimary, 0.1) },
  cell: { paddingVertical: 8 },
  thumbHigh: { minHeight: 44, paddingVertical: 4 },
}));
