import { createSignal } from "../platform/createSignal";
import { keepEqual } from "../platform/keepEqual";
import { listOf, oneOf, recordReader } from "../platform/recordReader";
import { requestJson } from "../platform/requestJson";
import { createAvailability } from "./createAvailability";
import { createMarketStream } from "./createMarketStream";
import {
  INITIAL_MARKET_STATE,
  inWeekendClose,
  type MarketState,
  readMarketState,
  withWeekendClose,
} from "./marketState";
import { type Quote, readQuote } from "./quote";
import type { ChartRange } from "./ranges";
import { CANONICAL_SYMBOLS } from "./symbols";

const POLL_MS = 2000;
/** Without an answer for this long, the prices on the screen aren't live. */
const LOST_MS = 30_000;
const TIMEOUT_MS = 5000;

type QuoteTable = Record<string, Quote>;

const readStateReply = recordReader({ state: readMarketState });
const readQuotes = listOf(readQuote);
const readBook = recordReader({ ok: oneOf([true]), quotes: readQuotes });

/**
 * The site's market figures, asked for every two seconds for as long as the app runs. Records that
 * say the same as before stay the same objects.
 */
export class RemoteMarketDataProvider {
  /** What the site last said of its feed. */
  private heard = INITIAL_MARKET_STATE;
  private market = INITIAL_MARKET_STATE;
  private quotes: QuoteTable = {};
  private asking = false;
  private ticksUnanswered = 0;
  private readonly stateNews = createSignal<[MarketState]>();
  private readonly quoteNews = createSignal<[QuoteTable]>();
  private readonly availability = createAvailability();
  private readonly stream = createMarketStream((event, data) => {
    if (event === "state") {
      const market = readMarketState(data.state);
      if (market) this.applyState(market);
      return;
    }
    const quotes = readQuotes(data.quotes);
    if (event === "book" && quotes) this.applyBook(quotes);
    else if (quotes) this.mergeQuotes(quotes);
  });

  subscribeAvailability = this.availability.subscribeAvailability;
  fetchAvailability = this.availability.fetchAvailability;
  getAvailableTimeframes = this.availability.getAvailableTimeframes;
  getAvailableRanges = this.availability.getAvailableRanges;

  subscribeQuotes = this.quoteNews.listen;
  subscribe = this.quoteNews.listen;

  constructor() {
    this.stream.openStream();
    void this.poll().then(() => setInterval(() => this.poll(), POLL_MS));
  }

  /** One poll at a time: a slow site isn't asked again until the last one has ended. */
  async poll(): Promise<void> {
    if (this.stream.streamLive()) return;
    this.ticksUnanswered += 1;
    if (!this.asking) {
      this.asking = true;
      await this.ask();
      this.asking = false;
    }
    this.noticeLoss();
  }

  private async ask(): Promise<void> {
    const [state, quotes] = await Promise.all([
      requestJson("/api/market/state", { timeoutMs: TIMEOUT_MS }),
      requestJson("/api/market/quotes", { timeoutMs: TIMEOUT_MS }),
    ]);
    const garbled = state.ok && state.body === undefined;
    if (this.stream.streamLive() || !state.status || !quotes.status || garbled) return;
    const market = state.ok ? readStateReply(state.body)?.state : null;
    const book = quotes.ok ? readBook(quotes.body)?.quotes : null;
    if (market) this.applyState(market, book ?? undefined);
    if (book) this.applyBook(book);
  }

  /** Counted in ticks, not by the clock: after a sleep the first failure isn't a loss yet. */
  private noticeLoss(): void {
    const { state, unreachable } = this.market;
    if (unreachable || this.ticksUnanswered * POLL_MS <= LOST_MS || state === "connecting") return;
    // No price is missed while the market is closed.
    if (state === "market_closed" && inWeekendClose(Date.now())) return;
    this.publish({ ...this.market, state: "offline", unreachable: true });
  }

  applyState(market: MarketState, quotes = this.listQuotes()): void {
    this.heard = keepEqual(this.heard, withWeekendClose(market, quotes, Date.now()));
    this.ticksUnanswered = 0;
    this.publish(this.heard);
  }

  private publish(market: MarketState): void {
    this.market = market;
    this.stateNews.tell(market);
  }

  /** Takes a whole book: symbols that it lacks are gone. */
  applyBook(quotes: Quote[]): void {
    this.ticksUnanswered = 0;
    if (this.market !== this.heard) this.publish(this.heard);
    const entries = quotes.map((quote) => [
      quote.symbol,
      keepEqual(this.quotes[quote.symbol], quote),
    ]);
    this.quotes = keepEqual(this.quotes, Object.fromEntries(entries));
    this.quoteNews.tell(this.quotes);
  }

  mergeQuotes(quotes: Quote[]): void {
    if (quotes.length > 0) this.applyBook([...this.listQuotes(), ...quotes]);
  }

  subscribeState(listener: (market: MarketState) => void): () => void {
    const stop = this.stateNews.listen(listener);
    listener(this.market);
    return stop;
  }

  listSymbols(): string[] {
    return [...CANONICAL_SYMBOLS];
  }

  getQuote(symbol: string): Quote | null {
    return this.quotes[symbol] ?? null;
  }

  listQuotes(): Quote[] {
    return Object.values(this.quotes);
  }

  getStats24h(symbol: string) {
    const quote = this.getQuote(symbol);
    if (!quote) return null;
    const { high24H: high, low24H: low, change24H: change, changePct24H: changePct } = quote;
    if (high === null || low === null || change === null || changePct === null) return null;
    return { high, low, change, changePct };
  }

  getMarketState(): MarketState {
    return this.market;
  }

  getDefaultTimeframe(): ChartRange {
    return "1D";
  }
}
