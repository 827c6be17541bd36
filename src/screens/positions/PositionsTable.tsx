import { createContext, type ReactNode, use, useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { useBookTexts } from "../../bots/book/useBookTexts";
import { botHref } from "../../bots/pageLinks";
import type { OpenPosition } from "../../bots/results/botPositions";
import { useSiteNow } from "../../market/clock/useSiteNow";
import type { TextKey } from "../../messages/catalogs";
import { AutoTable, TableText, Tag, useTokens } from "../../ui";
import { formatDuration, lotsText } from "../../ui/format";

/** The columns that stay in sight on a narrow phone: the market and the result. */
const MARKET_AND_PNL = [0, 6];

/** The positions at the latest price, by id: only what tells of it is drawn anew with every price. */
const Priced = createContext<ReadonlyMap<string, OpenPosition>>(new Map());

interface Column {
  label: TextKey;
  content(position: OpenPosition): ReactNode;
}

interface PositionsTableProps {
  positions: OpenPosition[];
  /** More are on their way, before these. */
  isAwaited: boolean;
}

/** Draws its rows anew only when another position opens, grows or closes. */
export function PositionsTable({ positions, isAwaited }: PositionsTableProps) {
  const [held, hold] = useState(positions);
  if (!holdsTheSame(held, positions)) hold(positions);
  return (
    <Priced value={new Map(positions.map((position) => [position.id, position]))}>
      <PositionRows positions={held} isAwaited={isAwaited} />
    </Priced>
  );
}

function PositionRows({ positions, isAwaited }: PositionsTableProps) {
  const t = useTranslations();
  const { gain, loss, brandPrimary } = useTokens();
  const { side, price, money } = useBookTexts();
  // Leaves room for the market and the result beside it, at the end of a table that is scrolled.
  const maxWidth = useWindowDimensions().width * 0.4;

  const columns: Column[] = [
    {
      label: "markets.colSymbol",
      content: ({ id, symbol }) => <TableText testID={`position-symbol-${id}`}>{symbol}</TableText>,
    },
    {
      label: "botDetail.directionCol",
      content: ({ direction }) => (
        <Tag tone={direction === "long" ? gain : loss} lines={1} style={styles.side}>
          {side(direction)}
        </Tag>
      ),
    },
    { label: "botDetail.lots", content: ({ lots }) => lotsText(lots) },
    {
      label: "positions.entryPrice",
      content: ({ entryPrice, symbol }) => price(entryPrice, symbol),
    },
    {
      label: "positions.markPrice",
      content: ({ id, symbol }) => (
        <AtPrice
          id={id}
          text={({ markPrice }) => price(markPrice, symbol)}
          testID={`position-mark-${id}`}
        />
      ),
    },
    { label: "positions.openedCol", content: ({ openedUtc }) => <Age sinceUtc={openedUtc} /> },
    {
      label: "bots.colPnl",
      content: ({ id }) => (
        <View style={styles.result}>
          <AtPrice id={id} text={({ pnlUsd }) => money(pnlUsd)} testID={`position-pnl-usd-${id}`} />
        </View>
      ),
    },
    {
      label: "bots.colInstance",
      content: ({ id, botName }) => (
        <View style={{ maxWidth }}>
          <TableText testID={`position-bot-link-${id}`} tone={brandPrimary}>
            {botName}
          </TableText>
        </View>
      ),
    },
  ];

  const rows = positions.map((position) => ({
    key: position.id,
    testID: `position-row-${position.id}`,
    to: botHref(position.botId),
    cells: columns.map(({ content }) => content(position)),
  }));
  return (
    <AutoTable
      long
      tall
      testID="positions-list"
      pinned={MARKET_AND_PNL}
      columns={columns.map(({ label }, at) => ({ head: t(label), right: at > 0, bar: 48 }))}
      awaited={isAwaited ? 3 : 0}
      rows={rows}
    />
  );
}

/** Whether two lists hold the same, whatever it is worth. */
function holdsTheSame(one: OpenPosition[], other: OpenPosition[]): boolean {
  return (
    one.length === other.length &&
    one.every(({ id, qty, entryPrice }, at) => {
      const position = other[at];
      return position?.id === id && position.qty === qty && position.entryPrice === entryPrice;
    })
  );
}

interface AtPriceProps {
  id: string;
  text(position: OpenPosition): string;
  testID: string;
}

function AtPrice({ id, text, testID }: AtPriceProps) {
  const position = use(Priced).get(id);
  return <TableText testID={testID}>{position && text(position)}</TableText>;
}

function Age({ sinceUtc }: { sinceUtc: number }) {
  const locale = useLocale();
  const seconds = useSiteNow(60_000) / 1000 - sinceUtc;
  return <TableText>{formatDuration(Math.max(0, seconds), locale)}</TableText>;
}

const styles = StyleSheet.create({
  side: { paddingVertical: 1, borderRadius: 4 },
  /** Wide enough for most figures, so that a new digit doesn't push the columns about. */
  result: { alignItems: "flex-end", minWidth: 56 },
});
