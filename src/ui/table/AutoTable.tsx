import type { ReactNode } from "react";
import { Text, View } from "react-native";
import type { AppLink } from "../../platform/appLink";
import { alpha } from "../alpha";
import { CARD_PADDING } from "../Card";
import { pageSheets } from "../pageSheets";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { inTwoLines } from "./inTwoLines";
import { SiteTable } from "./SiteTable";
import { TableText } from "./TableText";

interface AutoTableRow {
  key: string;
  testID?: string;
  /** One for each column: a text, or a view like `TableText`. Null while they are awaited. */
  cells: readonly ReactNode[] | null;
  /** Makes the row a button. */
  onPress?(): void;
  selected?: boolean;
  /** Makes the row a link to this place. */
  to?: AppLink;
  /** What a screen reader adds to the row's texts. */
  hint?: string;
}

interface AutoTableColumn {
  head: string;
  right?: boolean;
  /** How wide a bar stands for its content while that is awaited. */
  bar?: number;
}

interface AutoTableProps {
  columns: readonly AutoTableColumn[];
  /** None while all of them are awaited. */
  rows: readonly AutoTableRow[] | null | undefined;
  /** How many more may come before them; three unless given, where there are none yet. */
  awaited?: number;
  /** Gives the rows room for a thumb, as those have that are buttons. */
  tall?: boolean;
  /** The table scrolls within this height. */
  maxHeight?: number;
  /** For hundreds of rows: only those near what is seen of the page are drawn. */
  long?: boolean;
  /** Columns that stay in sight while the others scroll sideways beneath them. */
  pinned?: readonly number[];
  testID?: string;
}

/** A measured table in a card, as wide as the card, in the look that the pages share. */
export function AutoTable(props: AutoTableProps) {
  const { columns, rows, awaited = rows ? 0 : 3, tall = false, ...settings } = props;
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const alignOf = (column: number) => (columns[column]?.right ? "right" : "left");
  const bars = columns.map(({ head, bar = 0 }) => (
    <View key={head} style={[sheet.bar, { width: bar }]} />
  ));
  const awaitedRows: AutoTableRow[] = Array.from({ length: awaited }, (_, at) => ({
    key: `awaited ${at}`,
    cells: null,
  }));
  return (
    <View style={sheet.wide}>
      <SiteTable
        {...settings}
        gap={12}
        head={columns.map(({ head }, column) => ({
          align: alignOf(column),
          style: sheet.head,
          content: (
            <Text style={[page.tableHead, { textAlign: alignOf(column) }]}>
              {inTwoLines(head, 10)}
            </Text>
          ),
        }))}
        rows={[...awaitedRows, ...(rows ?? [])].map(({ cells, ...row }) => ({
          ...row,
          awaited: !cells,
          style: [sheet.row, row.onPress && row.selected && sheet.selected],
          cells: (cells ?? bars).map((content, column) => ({
            align: alignOf(column),
            style: [sheet.cell, (tall || row.onPress || row.to) && sheet.thumbHigh],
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
  bar: { height: 12, borderRadius: 4, backgroundColor: c.bgElevated },
  thumbHigh: { minHeight: 44, paddingVertical: 4 },
}));
