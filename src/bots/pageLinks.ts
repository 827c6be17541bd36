import type { EngineId } from "./catalog";

/** The page of one bot. */
export const botHref = (id: string) => `/bots/${encodeURIComponent(id)}`;

/** The strategies page on one engine. */
export const strategyHref = (engine: EngineId) => `/strategies?strategy=${engine}`;

/** The markets page on one symbol. */
export const marketHref = (symbol: string) => `/markets?symbol=${encodeURIComponent(symbol)}`;
