import { type ReactNode, useState } from "react";
import {
  type LayoutChangeEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { exactWidth } from "../exactWidth";
import { columnWidths, fillSpace } from "./cellWidths";
import { useCellWidths } from "./useCellWidths";

const ALIGN = {
  left: "flex-start",
  right: "flex-end",
  center: "center",
  stretch: "stretch",
} as const;

export interface SiteTableCell {
  content: ReactNode;
  /** "left" unless given. */
  align?: keyof typeof ALIGN;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A row of cells, or one box across what is seen of the table, which it fills unless aligned. */
export type SiteTableRow = { key: string; testID?: string } & (
  | { cells: readonly SiteTableCell[] }
  | { span: Omit<SiteTableCell, "testID"> }
);

interface SiteTableProps {
  head: readonly SiteTableCell[];
  rows: readonly SiteTableRow[];
  /** What the cells' own styles add to the width of their content. */
  cellPadding?: number;
  /** The table scrolls within this height. */
  maxHeight?: number;
  testID?: string;
  tableTestID?: string;
}

const HEAD = "head";

/** A table whose columns are as wide as their widest cell, and at least fill the space. */
export function SiteTable({
  head,
  rows,
  cellPadding = 24,
  maxHeight,
  testID,
  tableTestID,
}: SiteTableProps) {
  const { widths, report } = useCellWidths();
  const [space, setSpace] = useState(0);
  const measureSpace = (event: LayoutChangeEvent) => setSpace(exactWidth(event));

  const cellRows = [HEAD, ...rows.filter((row) => "cells" in row).map((row) => row.key)];
  const natural = columnWidths(widths, cellRows, head.length, cellPadding);
  const isMeasured = space > 0 && natural.every((width) => width > 0);
  const columns = isMeasured ? fillSpace(natural, space) : [];
  const width = columns.reduce((sum, column) => sum + column, 0);

  const drawCells = (row: string, cells: readonly SiteTableCell[]) =>
    cells.map((cell, column) => (
      <Cell
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its column
        key={column}
        {...cell}
        row={row}
        column={column}
        width={columns[column]}
        onWidth={report}
      />
    ));

  const outer = { testID, onLayout: measureSpace };
  const table = (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      {...(maxHeight === undefined && outer)}
    >
      <View testID={tableTestID} style={isMeasured && { minWidth: width }}>
        <View style={styles.row}>{drawCells(HEAD, head)}</View>
        {rows.map((row) =>
          "cells" in row ? (
            <View key={row.key} testID={row.testID} style={styles.row}>
              {drawCells(row.key, row.cells)}
            </View>
          ) : (
            isMeasured && (
              <View key={row.key} testID={row.testID} style={{ width }}>
                <View
                  style={[
                    styles.cell,
                    { alignItems: ALIGN[row.span.align ?? "stretch"] },
                    row.span.style,
                    { width: space },
                  ]}
                >
                  {row.span.content}
                </View>
              </View>
            )
          ),
        )}
      </View>
    </ScrollView>
  );
  if (maxHeight === undefined) return table;
  return (
    <ScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={{ maxHeight }}
      {...outer}
    >
      {table}
    </ScrollView>
  );
}

interface CellProps extends SiteTableCell {
  row: string;
  column: number;
  /** Of the cell's column, once it is known. */
  width: number | undefined;
  onWidth(row: string, column: number, width: number): void;
}

function Cell({ content, align = "left", style, testID, row, column, width, onWidth }: CellProps) {
  // Stretched content follows its column, so it is measured only until the column is set.
  const isNatural = align !== "stretch" || width === undefined;
  return (
    <View
      testID={testID}
      style={[styles.cell, { alignItems: ALIGN[align] }, style, { minWidth: width }]}
    >
      <View onLayout={isNatural ? (event) => onWidth(row, column, exactWidth(event)) : undefined}>
        {content}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  cell: { justifyContent: "center" },
});
