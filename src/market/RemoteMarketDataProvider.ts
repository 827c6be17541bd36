import { createSignal } from "../platform/createSignal";
import { asList, asRecord, readEach } from "../platform/fields";
import { keepEqual } from "../platform/keepEqual";
import { requestJson } from "../platform/requestJson";
import { createAvailability } from "./createAvailability";
import { createMarketStream } from "./createMarketStream";
import {
  INITIAL_MARKET_STATE,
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

type QuoteTable = Record<string, Quote>;

/**
 * The site's market figures, asked for every two seconds for as long as the app runs. Records that
 * say the same as before stay the same objects.
 */
export class RemoteMarketDataProvider {
  private market = INITIAL_MARKET_STATE;
  private quotes: QuoteTable = {};
  private pollsUnanswered = 0;
  private readonly stateNews = createSignal<[MarketState]>();
  private readonly quoteNews = createSignal<[QuoteTable]>();
  private readonly availability = createAvailability();
  private readonly stream = createMarketStream((event, data) => {
    if (event === "state") {
      const market = readMarketState(data.state);
      if (market) this.applyState(market);
    } else if (asList(data.quotes)) {
      const quotes = readEach(data.quotes, readQuote);
      if (event === "book") this.applyBook(quotes);
      else this.mergeQuotes(quotes);
    }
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

  async poll(): Promise<void> {
    if (this.stream.streamLive()) return;
    this.pollsUnanswered += 1;
    const [state, quotes] = await Promise.all([
      requestJson("/api/market/state", { timeoutMs: LOST_MS }),
      requestJson("/api/market/quotes", { timeoutMs: LOST_MS }),
    ]);
    if (this.stream.streamLive()) return;
    const garbled = state.ok && state.body === undefined;
    if (state.status && quotes.status && !garbled) {
      const market = state.ok ? readMarketState(asRecord(state.body)?.state) : null;
      const book = quotes.ok ? readBook(quotes.body) : null;
      if (market) this.applyState(market, book ?? undefined);
      if (book) this.applyBook(book);
    }
    this.noticeLoss();
  }

  /** Counted in polls, not by the clock: after a sleep the first failure isn't a loss yet. */
  private noticeLoss(): void {
    const { state } = this.market;
    if (this.pollsUnanswered * POLL_MS <= LOST_MS) return;
    if (state === "connecting" || state === "offline") return;
    this.market = { ...this.market, state: "offline" };
    this.stateNews.tell(this.market);
  }

  applyState(market: MarketState, quotes = this.listQuotes()): void {
    this.pollsUnanswered = 0;
    this.market = keepEqual(this.market, withWeekendClose(market, quotes, Date.now()));
    this.stateNews.tell(this.market);
  }

  /** Takes a whole book: symbols that it lacks are gone. */
  applyBook(quotes: Quote[]): void {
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

function readBook(body: unknown): Quote[] | null {
  const reply = asRecord(body);
  return reply?.ok === true && asList(reply.quotes) ? readEach(reply.quotes, readQuote) : null;
}
