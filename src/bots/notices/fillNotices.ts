import type { SummaryFill } from "../../engine/simulation/simPast";
import { roundTo } from "../../platform/roundTo";
import { browserStore } from "../../platform/stores/browserStore";
import { FILL_SEEN_PREFIX } from "../device/deviceBots";
import { appendNotices, type Notice } from "./notices";

/** Of many fills at once only the newest become notices. */
const MAX_ANNOUNCED = 20;

/** Turns the fills since the last announced one into notices. */
export function announceFills(botId: string, symbol: string, fills: SummaryFill[]): void {
  const newest = fills.at(-1)?.atUtc;
  if (newest === undefined) return;
  const key = FILL_SEEN_PREFIX + botId;
  const seen = Number(browserStore.get(key) ?? Number.NaN);
  if (newest <= seen) return;
  const notices = fillNotices(botId, symbol, fills, Number.isFinite(seen) ? seen : undefined);
  appendNotices(
    notices.slice(-MAX_ANNOUNCED).map((notice) => ({ ...notice, id: `b:${notice.id}` })),
  );
  browserStore.setLater(key, String(newest));
}

/** Notices of the fills after a time. Equal fills are numbered, so each keeps its id for ever. */
export function fillNotices(
  botId: string,
  symbol: string,
  fills: SummaryFill[],
  afterUtc = Number.NEGATIVE_INFINITY,
): Notice[] {
  const repeats = new Map<string, number>();
  return fills.flatMap(({ atUtc, side, tag, price, pnlUsd }) => {
    const id = `${botId}:${atUtc}:${side}:${tag}:${price}`;
    const repeat = (repeats.get(id) ?? 0) + 1;
    repeats.set(id, repeat);
    if (atUtc <= afterUtc || tag === "stop-bot") return [];
    return {
      id: repeat === 1 ? id : `${id}:${repeat}`,
      type: tag === "stop" ? "botStopLoss" : "botFill",
      atUtc: atUtc * 1000,
      botId,
      symbol,
      side,
      price,
      ...(pnlUsd !== null && { pnl: roundTo(pnlUsd, 2) }),
    };
  });
}
