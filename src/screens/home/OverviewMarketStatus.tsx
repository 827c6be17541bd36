import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { useDataValue } from "../../data/useData";
import { useSiteNow } from "../../market/clock/useSiteNow";
import { type FeedState, LIVE_SOURCE } from "../../market/marketState";
import { CANONICAL_SYMBOLS } from "../../market/symbols";
import { leadingOn } from "../../messages/joinSentences";
import { go, LabelValue, themed, useSheet } from "../../ui";
import { formatOrDash, formatUtcClock } from "../../ui/format";
import { HomeCard } from "./HomeCard";
import { homeSheets } from "./homeSheets";
import { lastPriceUtc } from "./lastPriceUtc";
import { MoreLink } from "./MoreLink";
import { nextEventText } from "./nextEventText";
import { nextMarketEvent } from "./nextMarketEvent";
import { type Tone, ToneTag } from "./ToneTag";

const STATE_TAG: Record<FeedState, Tone> = {
  ok: "green",
  market_closed: "gold",
  stale: "gold",
  offline: "red",
  connecting: "",
  awaiting_data: "",
};

/** Whether the markets trade, how fresh the prices are, and what happens next. */
export function OverviewMarketStatus() {
  const t = useTranslations();
  const locale = useLocale();
  const home = useSheet(homeSheets);
  const sheet = useSheet(sheets);
  const now = useSiteNow(60_000);
  const state = useDataValue((data) => data.marketState.state);
  const isUnreachable = useDataValue((data) => data.marketState.unreachable === true);
  const isBrokers = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  const lastPrice = useDataValue((data) => lastPriceUtc(data.quotes, state));
  const fresh = useDataValue(
    ({ quotes }) => CANONICAL_SYMBOLS.filter((symbol) => quotes[symbol]?.stale === false).length,
  );
  const isAnswered = state !== "connecting" && state !== "awaiting_data";
  const clock = (utcSec: number) => `${formatUtcClock(utcSec, locale, now)} UTC`;
  const event = nextMarketEvent(now);
  // The calendar knows no holidays: a market that is closed already has no pause or close ahead.
  const isHoliday =
    state === "market_closed" && (event.kind === "break" || event.kind === "weekendClose");
  const nextEvent = nextEventText(t, event, (utcMs) => clock(utcMs / 1000));
  return (
    <HomeCard
      testID="hv2-market-status"
      title={t("overview.market.title")}
      tag={
        <ToneTag testID="hv2-market-state" tone={STATE_TAG[state]} dot>
          {t(isUnreachable ? "market.offline" : `overview.market.state.${state}`)}
        </ToneTag>
      }
    >
      <LabelValue
        label={t("overview.market.lastPrice")}
        value={formatOrDash(isAnswered ? lastPrice : null, clock)}
        testID="hv2-market-last"
      />
      <LabelValue
        label={t("overview.market.updating")}
        value={
          isAnswered
            ? t("overview.market.count", { count: fresh, total: CANONICAL_SYMBOLS.length })
            : "—"
        }
        testID="hv2-market-updating"
      />
      <LabelValue
        label={t("overview.market.source")}
        value={t(isBrokers ? "backtest.sourceNameMt4" : "overview.market.sourceDemo")}
      />
      {isBrokers && (
        <Text testID="hv2-market-next" style={home.smallPrint}>
          {!isHoliday && leadingOn(nextEvent)}
          <Text accessibilityRole="link" onPress={() => go("/help#hours")} style={sheet.hours}>
            {t("overview.market.hoursLink").replaceAll(" ", "\u00a0")}
          </Text>
        </Text>
      )}
      <MoreLink label={t("overview.market.open")} onPress={() => go("/markets")} />
    </HomeCard>
  );
}

const sheets = themed((c) => ({
  hours: { color: c.goldDark, textDecorationLine: "underline" },
}));
