import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { TextKey } from "../../messages/catalogs";
import { figures, inTwoLines, pageSheets, SiteTable, text, themed, useSheet } from "../../ui";

interface BookColumn<Row> {
  label: TextKey;
  text(row: Row): string;
  /** Stands out a little from the others. */
  strong?: boolean;
}

interface BookCardProps<Row> {
  title: string;
  /** Of all there are, which may be more than are listed. */
  count: number;
  columns: BookColumn<Row>[];
  rows: Row[];
  rowKey(row: Row, at: number): string;
  rowTestID?(row: Row): string;
  /** Stands in for a table without rows. */
  empty: string;
  maxHeight: number;
  testID: string;
}

/** A card with a table of what a bot holds, plans or has done. */
export function BookCard<Row>(props: BookCardProps<Row>) {
  const { title, count, columns, rows, rowKey, rowTestID, empty, maxHeight, testID } = props;
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const alignOf = (column: number) => (column === 0 ? "left" : "right");
  const edgeOf = (column: number) =>
    column === 0 ? sheet.first : column === columns.length - 1 && sheet.last;
  return (
    <View style={[page.panel, sheet.card]}>
      <Text accessibilityRole="header" style={[page.cardTitle, sheet.title]}>
        {title} ({count})
      </Text>
      {rows.length === 0 ? (
        <Text style={sheet.empty}>{empty}</Text>
      ) : (
        <SiteTable
          tableTestID={testID}
          maxHeight={maxHeight}
          cellPadding={2 * CELL_PADDING}
          pinned={[columns.length - 1]}
          head={columns.map(({ label }, column) => ({
            align: alignOf(column),
            style: [sheet.cell, edgeOf(column), sheet.ruled, sheet.head],
            content: (
              <Text style={[page.tableHead, sheet.headText, { textAlign: alignOf(column) }]}>
                {inTwoLines(t(label), 9)}
              </Text>
            ),
          }))}
          rows={rows.map((row, at) => ({
            key: rowKey(row, at),
            testID: rowTestID?.(row),
            cells: columns.map(({ text: textOf, strong }, column) => ({
              align: alignOf(column),
              style: [sheet.cell, edgeOf(column), at < rows.length - 1 && sheet.ruled],
              content: (
                <Text numberOfLines={1} style={[sheet.text, strong && sheet.strong]}>
                  {textOf(row)}
                </Text>
              ),
            })),
          }))}
        />
      )}
    </View>
  );
}

const CARD_PADDING = 16;
const CELL_PADDING = 9;

const sheets = themed((c) => ({
  card: { paddingVertical: 14 },
  title: { paddingHorizontal: CARD_PADDING, paddingBottom: 6 },
  empty: { ...text(12, c.textSecondary), paddingHorizontal: CARD_PADDING, paddingBottom: 4 },
  cell: { paddingHorizontal: CELL_PADDING, paddingVertical: 8 },
  // In line with the card's title, and as wide as any other cell.
  first: { paddingLeft: CARD_PADDING, paddingRight: 2 * CELL_PADDING - CARD_PADDING },
  last: { paddingLeft: 2 * CELL_PADDING - CARD_PADDING, paddingRight: CARD_PADDING },
  head: { justifyContent: "flex-end" },
  headText: { textTransform: "uppercase" },
  ruled: { borderBottomWidth: 1, borderColor: c.rowLine },
  text: { ...text(10, c.textPrimary), ...figures },
  strong: { paddingLeft: 4, fontWeight: "500" },
}));
