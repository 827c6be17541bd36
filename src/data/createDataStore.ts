import { INITIAL_MARKET_STATE, type MarketState } from "../market/marketState";
import type { Quote, Quotes } from "../market/quote";
import { createStore } from "../platform/stores/createStore";
import type { CompositeDataProvider } from "./CompositeDataProvider";
import { operationsOf } from "./operationsOf";

const RENEW_MS = 1000;

/** The provider's operations that the context offers directly. */
const CONTEXT_OPERATIONS = [
  "getDefaultTimeframe",
  "getStrategies",
  "getPresets",
  "getStrategyCatalog",
  "getRiskBands",
  "getSimBalance",
  "getBots",
  "getBot",
  "createBot",
  "startBot",
  "pauseBot",
  "resumeBot",
  "stopBot",
  "getBotPositions",
  "getAllPositions",
] as const;

/** What every screen reads: the app's one provider, its quotes and the feed's state. */
export interface DataContext
  extends Pick<CompositeDataProvider, (typeof CONTEXT_OPERATIONS)[number]> {
  provider: CompositeDataProvider;
  quotes: Quotes;
  getQuote(symbol: string): Quote | null;
  marketState: MarketState;
  getMarketState(): MarketState;
}

/** The provider's data as screens read it: renewed on every change, and each second for the rest. */
export function createDataStore(provider: CompositeDataProvider) {
  const symbols = provider.listSymbols();
  const store = createStore(
    contextOf(
      provider,
      tableOf(symbols, () => null),
      INITIAL_MARKET_STATE,
    ),
  );

  function publish(quotes: Quotes): void {
    store.set(contextOf(provider, quotes, provider.getMarketState()));
  }

  /** Follows the provider until the given operation is called. */
  function start(): () => void {
    publish(tableOf(symbols, provider.getQuote));
    const renew = () => publish(store.get().quotes);
    const stopQuotes = provider.subscribeQuotes((quotes) => {
      if (quotes !== store.get().quotes) publish(quotes);
    });
    const stopState = provider.subscribeState((market) => {
      if (market !== store.get().marketState) renew();
    });
    const timer = setInterval(renew, RENEW_MS);
    return () => {
      stopQuotes();
      stopState();
      clearInterval(timer);
    };
  }

  return { store, start };
}

function tableOf(symbols: string[], quoteOf: (symbol: string) => Quotes[string]): Quotes {
  return Object.fromEntries(symbols.map((symbol) => [symbol, quoteOf(symbol)]));
}

/**
 * Made anew each time, operations included: whoever takes `getBots` out of `useData` calls it again
 * only when it is another function.
 */
function contextOf(
  provider: CompositeDataProvider,
  quotes: Quotes,
  marketState: MarketState,
): DataContext {
  return {
    ...operationsOf(provider, CONTEXT_OPERATIONS),
    provider,
    quotes,
    getQuote: (symbol) => quotes[symbol] ?? null,
    marketState,
    getMarketState: () => marketState,
  };
}
