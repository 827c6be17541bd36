import type { EngineId } from "../engine/catalog";
import type { AppLink } from "../platform/appLink";

/** The page of one bot. */
export const botHref = (id: string): AppLink => `/bots/${encodeURIComponent(id)}`;

/** The strategies page on one engine. */
export const strategyHref = (engine: EngineId): AppLink => `/strategies?strategy=${engine}`;

/** The markets page on one symbol. */
export const marketHref = (symbol: string): AppLink =>
  `/markets?symbol=${encodeURIComponent(symbol)}`;
