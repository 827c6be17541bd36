import { INITIAL_MARKET_STATE, type MarketState } from "../market/marketState";
import type { Quotes } from "../market/quote";
import { createStore } from "../platform/createStore";
import type { CompositeDataProvider } from "./CompositeDataProvider";
import { CONTEXT_OPERATIONS, type DataContext } from "./dataContext";
import { operationsOf } from "./operationsOf";

const RENEW_MS = 1000;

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
 * The operations are made anew each time: compiled screens call `getBots()` again only when the
 * function itself is another one.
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
