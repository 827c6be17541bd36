import { presetName } from "../backtest/boards/boardTexts";
import { buildCreateBotHref } from "../bots/create/createBotLink";
import { botHref, marketHref, strategyHref } from "../bots/pageLinks";
import type { CompositeDataProvider } from "../data/CompositeDataProvider";
import type { TextKey, Translate } from "../messages/catalogs";
import type { AppLink } from "../platform/appLink";
import type { SearchItem } from "./searchSite";
import { staleLabel, TICKER_SYMBOLS } from "./tickerRow";

/** What the search asks of the data provider. */
type SearchData = Pick<
  CompositeDataProvider,
  "listSymbols" | "getQuote" | "getMarketState" | "getStrategies" | "getPresets" | "getBots"
>;

const SITE_PAGES: { key: string; href: AppLink; label: TextKey }[] = [
  { key: "home", href: "/", label: "nav.home" },
  { key: "pilot", href: "/pilot", label: "homeV2.nav.pilot" },
  { key: "markets", href: "/markets", label: "nav.markets" },
  { key: "strategies", href: "/strategies", label: "nav.strategies" },
  { key: "create", href: "/bots/new", label: "nav.createBot" },
  { key: "bots", href: "/bots", label: "nav.myBots" },
  { key: "leaderboard", href: "/leaderboard", label: "nav.leaderboard" },
  { key: "backtest", href: "/backtest", label: "nav.backtest" },
  { key: "positions", href: "/positions", label: "nav.positions" },
  { key: "account", href: "/account", label: "nav.account" },
  { key: "history", href: "/account?tab=history", label: "nav.history" },
  { key: "settings", href: "/account?tab=settings", label: "nav.settings" },
  { key: "help", href: "/help", label: "nav.help" },
  { key: "risk", href: "/risk", label: "footer.risk" },
  { key: "terms", href: "/terms", label: "footer.terms" },
  { key: "privacy", href: "/privacy", label: "footer.privacy" },
];

/** Everything that the search can offer right now; equal matches keep this order. */
export function buildSearchItems(t: Translate, data: SearchData): SearchItem[] {
  return [
    ...symbolItems(t, data),
    ...strategyItems(t, data),
    ...presetItems(t, data),
    ...botItems(t, data),
    ...SITE_PAGES.map(
      ({ key, href, label }): SearchItem => ({
        group: "page",
        id: key,
        title: t(label),
        keywords: `${key} ${href}`,
        href,
      }),
    ),
  ];
}

function symbolItems(t: Translate, data: SearchData): SearchItem[] {
  const stoppedLabel = staleLabel(data.getMarketState().state, t);
  return data.listSymbols().map((symbol) => {
    const named = TICKER_SYMBOLS.find((known) => known === symbol);
    const quote = data.getQuote(symbol);
    const price = quote?.formattedPrice ?? t("orderbook.unavailable");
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
