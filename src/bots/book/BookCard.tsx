import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { TextKey } from "../../messages/catalogs";
import { AutoTable, Card, figures, pageSheets, text, themed, useSheet } from "../../ui";

interface BookColumn<Row> {
  label: TextKey;
  text(row: Row): string;
  /** Stands out a little from the others. */
  strong?: boolean;
}

interface BookCardProps<Row> {
  title: string;
  /** Of all there are, which may be more than are listed. */
  count?: number;
  columns: BookColumn<Row>[];
  /** Null while they aren't known. */
  rows: Row[] | null;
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
  return (
    <Card title={count === undefined ? title : `${title} (${count})`}>
      {!rows?.length ? (
        <Text style={page.note}>{rows ? empty : t("common.loading")}</Text>
      ) : (
        <AutoTable
          testID={testID}
          maxHeight={maxHeight}
          pinned={[columns.length - 1]}
          columns={columns.map(({ label }, column) => ({ head: t(label), right: column > 0 }))}
          rows={rows.map((row, at) => ({
            key: rowKey(row, at),
            testID: rowTestID?.(row),
            cells: columns.map(({ label, text: textOf, strong }, column) => {
              const shown = textOf(row);
              return (
                <Text
                  key={label}
                  numberOfLines={shown.split("\n").length}
                  style={[sheet.text, column > 0 && sheet.right, strong && sheet.strong]}
                >
                  {shown}
                </Text>
              );
            }),
          }))}
        />
      )}
    </Card>
  );
}

const sheets = themed((c) => ({
  text: { ...text(10, c.textPrimary), ...figures, lineHeight: 14 },
  right: { textAlign: "right" },
  strong: { fontWeight: "500" },
}));
