import { isRecent } from "../platform/isRecent";
import { keepEqual } from "../platform/keepEqual";
import { listOf, oneOf, recordReader } from "../platform/recordReader";
import { createSignal } from "../platform/stores/createSignal";
import { requestTimed, siteNow } from "./clock/siteNow";
import { createAvailability } from "./createAvailability";
import { createMarketStream } from "./createMarketStream";
import {
  INITIAL_MARKET_STATE,
  inWeekendClose,
  type MarketState,
  readMarketState,
  withWeekendClose,
} from "./marketState";
import { closedBookTimeUtc, livePrice, type Quote, readQuote } from "./quote";
import type { ChartRange } from "./ranges";
import { CANONICAL_SYMBOLS } from "./symbols";

const POLL_MS = 2000;
/** Without new prices for this long, those on the screen aren't live. */
const LOST_MS = 30_000;
/** After a sleep the site has this many polls' time to send new prices first. */
const TICKS_TO_ANSWER = 3;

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
  /** When the last prices came. */
  private bookAtMs = 0;
  private ticksSinceBook = 0;
  /** No prices come any more, whatever else the site answers. */
  private isLost = false;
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
    this.stream.start();
    void this.poll().then(() => setInterval(() => this.poll(), POLL_MS));
  }

  /** One poll at a time: a slow site isn't asked again until the last one has ended. */
  async poll(): Promise<void> {
    if (this.stream.streamLive()) return;
    this.ticksSinceBook += 1;
    this.noticeLoss();
    if (this.asking) return;
    this.asking = true;
    await this.ask();
    this.asking = false;
  }

  private async ask(): Promise<void> {
    const [state, quotes] = await Promise.all([
      requestTimed("/api/market/state"),
      requestTimed("/api/market/quotes"),
    ]);
    const garbled = state.ok && state.body === undefined;
    if (this.stream.streamLive() || !state.status || !quotes.status || garbled) return;
    const market = state.ok ? readStateReply(state.body)?.state : null;
    const book = quotes.ok ? readBook(quotes.body)?.quotes : null;
    // An open market shows by its first prices.
    const isUnproven = market?.state === "ok" && !book && this.isConnecting();
    if (market && !isUnproven) this.applyState(market, book ?? undefined);
    if (book) this.applyBook(book);
  }

  private isConnecting(): boolean {
    return this.heard === INITIAL_MARKET_STATE;
  }

  private noticeLoss(): void {
    const isAwaited = this.ticksSinceBook <= TICKS_TO_ANSWER;
    if (this.isLost || isAwaited || this.hasFreshBook() || this.isConnecting()) return;
    // No price is missed while the market is closed.
    if (this.heard.state === "market_closed" && inWeekendClose(siteNow())) return;
    this.isLost = true;
    this.publishState();
    this.publishQuotes(this.listQuotes().map((quote) => ({ ...quote, stale: true })));
  }

  private hasFreshBook(): boolean {
    return isRecent(this.bookAtMs, LOST_MS);
  }

  applyState(market: MarketState, quotes = this.listQuotes()): void {
    this.heard = withWeekendClose(market, quotes, siteNow());
    this.publishState();
  }

  /** Tells what the site said of its feed, unless its prices don't bear that out. */
  private publishState(): void {
    const { heard } = this;
    const isBelied = this.isLost && (heard.state === "ok" || heard.state === "market_closed");
    this.market = keepEqual(this.market, isBelied ? this.withoutPrices(heard) : heard);
    this.stateNews.tell(this.market);
  }

  private withoutPrices(market: MarketState): MarketState {
    const asOfUtc = closedBookTimeUtc(this.listQuotes()) ?? market.asOfUtc;
    return { ...market, asOfUtc, state: "offline", unreachable: true };
  }

  /** Takes a whole book: symbols that it lacks are gone. */
  applyBook(quotes: Quote[]): void {
    this.bookAtMs = Date.now();
    this.ticksSinceBook = 0;
    if (this.isLost) {
      this.isLost = false;
      this.publishState();
    }
    this.publishQuotes(quotes);
  }

  private publishQuotes(quotes: Quote[]): void {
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

  /** For what a price settles for good: right after a sleep, the held one is still that of before. */
  getPriceNow(symbol: string): number | null {
    return this.hasFreshBook() ? livePrice(this.getQuote(symbol)) : null;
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
