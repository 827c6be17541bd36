import { asIs, asNumber, asPositive, asRecord, asSeconds, asText } from "../platform/fields";
import { oneOf, recordReader } from "../platform/recordReader";

/** The best prices of a symbol. The feed has no sizes and no prices behind them. */
export interface TopOfBook {
  bid: number;
  ask: number;
  spread: number;
  stale: boolean;
  decimals: number;
  /** UTC milliseconds. */
  lastUpdated: number | null;
}

export interface DepthSnapshot {
  quoteStatus: "available" | "stale" | "unavailable";
  /** When the site received the quote, UTC seconds. */
  receivedAtUtc: number | null;
  topOfBook: TopOfBook | null;
}

const readReply = recordReader(
  {
    symbol: asText,
    supported: oneOf([false]),
    reason: oneOf(["depth_not_supported_by_feed"]),
    quoteStatus: oneOf(["available", "stale", "unavailable"]),
    receipt: asRecord,
  },
  { topOfBook: asIs },
);

const readPrices = recordReader(
  {
    bid: asPositive,
    ask: asPositive,
    spread: asNumber,
    stale: oneOf([true, false]),
    decimals: oneOf([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]),
  },
  { lastUpdated: asPositive, volume: asIs },
);

/** The site's answer for a symbol; null when it claims anything that the feed can't give. */
export function readDepthReply(body: unknown, symbol: string): DepthSnapshot | null {
  const reply = readReply(body);
  if (reply?.symbol !== symbol) return null;
  const { quoteStatus, receipt, topOfBook } = reply;
  const receivedAtUtc = asPositive(asSeconds(receipt.asOfUtc));
  const quote = readTopOfBook(topOfBook);
  if (receipt.asOfUtc !== null && receivedAtUtc === null) return null;
  if (topOfBook != null && quote === null) return null;
  return { quoteStatus, receivedAtUtc, topOfBook: quote };
}

function readTopOfBook(value: unknown): TopOfBook | null {
  const prices = readPrices(value);
  if (!prices) return null;
  const { volume, ...quote } = prices;
  return volume === null && quote.ask >= quote.bid ? quote : null;
}
