import { presetName } from "../backtest/boards/boardTexts";
import { buildCreateBotHref } from "../bots/createBotLink";
import { botHref, marketHref, strategyHref } from "../bots/pageLinks";
import type { CompositeDataProvider } from "../data/CompositeDataProvider";
import { quoteMissingAfterBook } from "../market/marketState";
import type { TextKey, Translate } from "../messages/catalogs";
import type { PagePath } from "../platform/appLink";
import type { SearchItem } from "./searchSite";
import { staleLabel, TICKER_SYMBOLS } from "./tickerRow";

/** What the search asks of the data provider. */
type SearchData = Pick<
  CompositeDataProvider,
  "listSymbols" | "getQuote" | "getMarketState" | "getStrategies" | "getPresets" | "getBots"
>;

type SearchedPage =
  Exclude<PagePath, "/predict" | "/signin"> | "/account?tab=history" | "/account?tab=settings";

/** What the search calls each page, in the order that it lists them. */
const SITE_PAGES: Record<SearchedPage, { key: string; label: TextKey }> = {
  "/": { key: "home", label: "nav.home" },
  "/pilot": { key: "pilot", label: "homeV2.nav.pilot" },
  "/markets": { key: "markets", label: "nav.markets" },
  "/strategies": { key: "strategies", label: "nav.strategies" },
  "/bots/new": { key: "create", label: "nav.createBot" },
  "/bots": { key: "bots", label: "nav.myBots" },
  "/leaderboard": { key: "leaderboard", label: "nav.leaderboard" },
  "/backtest": { key: "backtest", label: "nav.backtest" },
  "/positions": { key: "positions", label: "nav.positions" },
  "/account": { key: "account", label: "nav.account" },
  "/account?tab=history": { key: "history", label: "nav.history" },
  "/account?tab=settings": { key: "settings", label: "nav.settings" },
  "/help": { key: "help", label: "nav.help" },
  "/risk": { key: "risk", label: "footer.risk" },
  "/terms": { key: "terms", label: "footer.terms" },
  "/privacy": { key: "privacy", label: "footer.privacy" },
};

/** Everything that the search can offer right now; equal matches keep this order. */
export function buildSearchItems(t: Translate, data: SearchData): SearchItem[] {
  return [
    ...symbolItems(t, data),
    ...strategyItems(t, data),
    ...presetItems(t, data),
    ...botItems(t, data),
    ...pageItems(t),
  ];
}

function symbolItems(t: Translate, data: SearchData): SearchItem[] {
  const { state } = data.getMarketState();
  const stoppedLabel = staleLabel(state, t);
  return data.listSymbols().map((symbol) => {
    const named = TICKER_SYMBOLS.find((known) => known === symbol);
    const quote = data.getQuote(symbol);
    const missing = quoteMissingAfterBook(state, quote) ? t("orderbook.unavailable") : "—";
    const price = quote?.formattedPrice ?? missing;
    return {
      group: "symbol",
      id: symbol,
      title: symbol,
      subtitle: named ? t(`homeV2.instruments.${named}`) : symbol,
      aside: quote?.stale ? `${price} · ${stoppedLabel}` : price,
      href: marketHref(symbol),
    };
  });
}

function strategyItems(t: Translate, data: SearchData): SearchItem[] {
  return data.getStrategies().map(({ id }) => ({
    group: "strategy",
    id,
    title: t(`strategy.${id}.name`),
    subtitle: t(`strategy.${id}.desc`),
    keywords: `${id} ${t(`strategy.${id}.shortName`)} ${t(`strategy.${id}.market`)}`,
    href: strategyHref(id),
  }));
}

function presetItems(t: Translate, data: SearchData): SearchItem[] {
  return data.getPresets().map(({ id, strategyId, tier }) => ({
    group: "preset",
    id,
    title: presetName(t, strategyId, tier),
    subtitle: t(`strategy.${strategyId}.market`),
    keywords: `${id} ${tier} ${strategyId}`,
    href: buildCreateBotHref({ strategy: strategyId, preset: tier }),
  }));
}

function botItems(t: Translate, data: SearchData): SearchItem[] {
  return data.getBots().map(({ id, name, symbol, status, strategyId }) => ({
    group: "bot",
    id,
    title: name,
    subtitle: [id, symbol, t(`common.${status}`)].join(" · "),
    keywords: `${strategyId} ${t(`strategy.${strategyId}.name`)}`,
    href: botHref(id),
  }));
}

function pageItems(t: Translate): SearchItem[] {
  return (Object.keys(SITE_PAGES) as SearchedPage[]).map((href) => {
    const { key, label } = SITE_PAGES[href];
    return { group: "page", id: key, title: t(label), keywords: `${key} ${href}`, href };
  });
}
