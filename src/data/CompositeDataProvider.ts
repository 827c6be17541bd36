import { LiveTradingProvider } from "../bots/LiveTradingProvider";
import { RemoteMarketDataProvider } from "../market/RemoteMarketDataProvider";
import { operationsOf } from "./operationsOf";

const MARKET_OPERATIONS = [
  "listSymbols",
  "getQuote",
  "listQuotes",
  "subscribeQuotes",
  "subscribe",
  "getDefaultTimeframe",
  "getStats24h",
  "getMarketState",
  "getAvailableTimeframes",
  "getAvailableRanges",
  "subscribeState",
  "subscribeAvailability",
  "fetchAvailability",
] as const;

const TRADING_OPERATIONS = [
  "getStrategies",
  "getPresets",
  "getStrategyCatalog",
  "getRiskBands",
  "getSimBalance",
  "getBots",
  "getPilotRuns",
  "getBot",
  "createBot",
  "recordSimulation",
  "startBot",
  "pauseBot",
  "resumeBot",
  "stopBot",
  "getBotsService",
  "subscribeBots",
  "fetchBotDetail",
  "setServerWallet",
  "moveBrowserBots",
  "exportServerData",
  "refreshServerBots",
  "eraseServerData",
  "getBotPositions",
  "getAllPositions",
] as const;

type MarketDataProvider = Pick<RemoteMarketDataProvider, (typeof MARKET_OPERATIONS)[number]>;
type TradingProvider = Pick<LiveTradingProvider, (typeof TRADING_OPERATIONS)[number]>;

/** The app's one source of market figures and bots: the operations of both halves. */
export interface CompositeDataProvider extends MarketDataProvider, TradingProvider {
  market: MarketDataProvider;
  trading: TradingProvider;
}

export function joinProviders(
  market: MarketDataProvider,
  trading: TradingProvider,
): CompositeDataProvider {
  return {
    market,
    trading,
    ...operationsOf(market, MARKET_OPERATIONS),
    ...operationsOf(trading, TRADING_OPERATIONS),
  };
}

let provider: CompositeDataProvider | undefined;

/** Made on first use and kept until the app ends, restarts of its screens included. */
export function getDataProvider(): CompositeDataProvider {
  if (!provider) {
    const market = new RemoteMarketDataProvider();
    const priceNow = (symbol: string) => market.getPriceNow(symbol);
    provider = joinProviders(market, new LiveTradingProvider(priceNow));
  }
  return provider;
}
