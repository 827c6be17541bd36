import type { EngineId, FormTier } from "../engine/catalog";
import type { AppLink } from "../platform/appLink";
import { withQuery } from "../platform/router/linkQuery";

export const PREFILL_CAPITAL_KEY = "capital";

interface CreateBotLink {
  strategy: EngineId;
  symbol?: string;
  preset?: FormTier;
  /** USD. */
  capital?: number;
}

/** The page that creates a bot, with its form filled in. */
export function buildCreateBotHref({ strategy, symbol, preset, capital = 0 }: CreateBotLink) {
  const isAmount = capital > 0 && Number.isFinite(capital);
  return withQuery("/bots/new", {
    strategy,
    symbol,
    preset,
    [PREFILL_CAPITAL_KEY]: isAmount ? `${capital}` : null,
  });
}

/** Hands a capital on as another link gave it; the form itself decides whether it can be used. */
export function withRawCapital(link: AppLink, capital: string | null | undefined): AppLink {
  return withQuery(link, { [PREFILL_CAPITAL_KEY]: capital?.trim() });
}
