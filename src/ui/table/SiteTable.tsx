import { type ComponentProps, type ReactNode, useState } from "react";
import {
  Animated,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import type { AppLink } from "../../platform/appLink";
import { CARD_PADDING } from "../Card";
import { exactWidth } from "../exactWidth";
import { go } from "../go";
import { Tappable } from "../Tappable";
import { EDGE_ROOM, type FittedColumns, fitColumns, total } from "./cellWidths";
import { FadingList } from "./FadingList";
import { useColumnWidths } from "./useColumnWidths";
import { useNearRows } from "./useNearRows";
import { usePinnedColumns } from "./usePinnedColumns";

const ALIGN = {
  left: "flex-start",
  right: "flex-end",
  center: "center",
  stretch: "stretch",
} as const;

interface SiteTableCell {
  content: ReactNode;
  /** "left" unless given. */
  align?: keyof typeof ALIGN;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

interface CellRow {
  cells: readonly SiteTableCell[];
  style?: StyleProp<ViewStyle>;
  /** Makes the row a button. */
  onPress?(): void;
  selected?: boolean;
  /** Makes the row a link to this place. */
  to?: AppLink;
  /** What a screen reader adds to the row's texts. */
  hint?: string;
  /** Nothing to read yet. */
  awaited?: boolean;
}

/** A row of cells, or one box across what is seen of the table, which it fills unless aligned. */
type SiteTableRow = { key: string; testID?: string } & (
  | CellRow
  | { span: Omit<SiteTableCell, "testID"> }
);

interface SiteTableProps {
  head: readonly SiteTableCell[];
  rows: readonly SiteTableRow[];
  /** Between the contents of two columns. */
  gap?: number;
  /** The table scrolls within this height. */
  maxHeight?: number;
  /** For hundreds of equally high rows: only those near what is seen of the page are drawn. */
  long?: boolean;
  /** Columns that stay in sight while the others scroll sideways beneath them. */
  pinned?: readonly number[];
  testID?: string;
}

const HEAD = "head";
/** Always the same one, or each cell would be drawn anew with its table. */
const NO_COLUMNS: readonly number[] = [];

/** Fills a card from edge to edge. Its columns are as wide as their widest cell, or wider. */
export function SiteTable({
  head,
  rows,
  gap = 24,
  maxHeight,
  long = false,
  pinned = NO_COLUMNS,
  testID,
}: SiteTableProps) {
  const [space, setSpace] = useState(0);
  const measureSpace = (event: LayoutChangeEvent) => setSpace(exactWidth(event));

  const near = useNearRows(rows.length);
  const drawn = long ? rows.slice(near.from, near.to) : rows;
  const cellRows = [{ key: HEAD, cells: head }, ...drawn.filter((row) => "cells" in row)];
  // A pinned column may stand at the table's edge too.
  const endsAtEdge = (column: number) =>
    column === head.length - 1 || (pinned.includes(column) && pinned[column] !== column);
  const paddings = head.map((_, column) => ({
    paddingLeft: column === 0 ? CARD_PADDING : gap / 2,
    paddingRight: endsAtEdge(column) ? CARD_PADDING : gap / 2,
  }));
  const { columns: natural, report } = useColumnWidths(cellRows, paddings, long);
  const isMeasured = space > 0 && natural !== null;
  const {
    widths: columns,
    held,
    last,
  }: FittedColumns = isMeasured
    ? fitColumns(natural, pinned, space)
    : { widths: NO_COLUMNS, held: pinned };
  const width = total(columns);
  const { onScroll, pinOf, shade } = usePinnedColumns(held, columns, space);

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
        padding={[paddings[column], column === last && { paddingRight: gap / 2 + EDGE_ROOM }]}
        pin={pinOf(column)}
      />
    ));

  const body = drawn.map(({ key, ...row }, at) =>
    "cells" in row ? (
      <Row key={key} {...row} onLayout={long && at === 0 ? near.measureRow : undefined}>
        {drawCells(key, row.cells)}
      </Row>
    ) : (
      isMeasured && (
        <View key={key} testID={row.testID} style={{ width }}>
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
  );

  return (
    <Animated.ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={onScroll}
      onLayout={measureSpace}
    >
      <View testID={testID} style={isMeasured ? { minWidth: width } : styles.unaligned}>
        <Row>{drawCells(HEAD, head)}</Row>
        {long && <View {...near.list}>{body}</View>}
        {!long &&
          (maxHeight === undefined ? body : <FadingList maxHeight={maxHeight}>{body}</FadingList>)}
        {shade && <Animated.View style={shade} />}
      </View>
    </Animated.ScrollView>
  );
}

interface RowProps extends Omit<CellRow, "cells"> {
  onLayout?(event: LayoutChangeEvent): void;
  testID?: string;
  children: ReactNode;
}

/** A screen reader takes a row for one thing, but for what can be pressed in it. */
function Row({ onPress, to, selected = false, hint, awaited, style, ...settings }: RowProps) {
  const press = to === undefined ? onPress : () => go(to);
  if (!press) {
    return <View {...settings} accessible={!awaited} style={[styles.row, style]} />;
  }
  return (
    <Tappable
      {...settings}
      accessibilityRole={to === undefined ? "button" : "link"}
      aria-selected={selected}
      accessibilityHint={hint}
      onPress={press}
      style={[styles.row, style]}
    />
  );
}

interface CellProps extends SiteTableCell {
  row: string;
  column: number;
  /** Of the cell's column, once it is known. */
  width: number | undefined;
  onWidth(row: string, column: number, width: number): void;
  padding: StyleProp<ViewStyle>;
  /** Holds the cell where it is seen. */
  pin?: ComponentProps<typeof Animated.View>["style"];
}

function Cell(props: CellProps) {
  const { content, align = "left", style, testID, row, column, width, onWidth } = props;
  // Stretched content follows its column, so it is measured only until the column is set.
  const isNatural = align !== "stretch" || width === undefined;
  const { padding, pin } = props;
  const box = [styles.cell, { alignItems: ALIGN[align] }, padding, style, { minWidth: width }];
  const inner = (
    <View onLayout={isNatural ? (event) => onWidth(row, column, exactWidth(event)) : undefined}>
      {content}
    </View>
  );
  // One that is let go is mounted anew, since the phone would leave it where it was moved to.
  return pin ? (
    <Animated.View testID={testID} style={[box, pin]}>
      {inner}
    </Animated.View>
  ) : (
    <View testID={testID} style={box}>
      {inner}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  cell: { justifyContent: "center" },
  unaligned: { opacity: 0 },
});
