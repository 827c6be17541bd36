import type { MarketState } from "../market/marketState";
import type { Quote, Quotes } from "../market/quote";
import type { CompositeDataProvider } from "./CompositeDataProvider";

/** The provider's operations that the context offers directly. */
export const CONTEXT_OPERATIONS = [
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
