import type { Translate } from "../../messages/catalogs";
import type { MarketEvent } from "./nextMarketEvent";

/** The sentence for an event; `clock` writes its times. */
export function nextEventText(
  t: Translate,
  event: MarketEvent,
  clock: (utcMs: number) => string,
): string {
  switch (event.kind) {
    case "reopen":
      return t("overview.market.next.reopen", {
        fx: clock(event.fxMs),
        metals: clock(event.metalsMs),
      });
    case "inBreak":
      return t("overview.market.next.inBreak", { time: clock(event.untilMs) });
    case "break":
      return t("overview.market.next.break", {
        start: clock(event.startMs),
        end: clock(event.endMs),
      });
    case "metalsReopen":
    case "weekendClose":
      return t(`overview.market.next.${event.kind}`, { time: clock(event.atMs) });
  }
}
