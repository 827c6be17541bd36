import { type JsonReply, type JsonRequest, requestJson } from "../../platform/requests/requestJson";
import { browserStore } from "../../platform/stores/browserStore";
import { createStore, type ReadableStore } from "../../platform/stores/createStore";

/** A phone's clock this close to the site's is right: to follow every second would make time jitter. */
const NEAR_MS = 2000;

/**
 * What the last run of the app knew: a start may be offline, and a wrong clock stays wrong. It is about
 * this phone, so its key isn't one of those that the user can take along to another.
 */
const AHEAD_KEY = "halvoquin-site-ahead-v1";

const ahead = createStore<number | null>(null);

/** How many milliseconds the site's clock is ahead of the phone's; null while what the last run knew holds. */
export const siteAhead: ReadableStore<number | null> = ahead;

const aheadMs = () => ahead.get() ?? (Number(browserStore.get(AHEAD_KEY)) || 0);

/**
 * The time in UTC milliseconds by the site's clock, which bars, quotes and fills go by, whatever the
 * phone's clock is set to. Until the site has ever answered, it is the phone's.
 */
export function siteNow(): number {
  return Date.now() + aheadMs();
}

/** A request to the site whose answer sets this clock. */
export async function requestTimed(path: string, request?: JsonRequest): Promise<JsonReply> {
  const askedMs = Date.now();
  const reply = await requestJson(path, request);
  const header = (name: string) => reply.headers?.get(name) ?? "";
  // A proxy that kept the answer tells for how many seconds.
  const saidMs = reply.ok ? Date.parse(header("date")) + Number(header("age")) * 1000 : Number.NaN;
  // The site said it, in whole seconds, at some moment between question and answer.
  const leastMs = saidMs - Date.now();
  const mostMs = saidMs + 1000 - askedMs;
  const heldMs = aheadMs();
  if (heldMs < leastMs - NEAR_MS || heldMs > mostMs + NEAR_MS) {
    browserStore.set(AHEAD_KEY, `${leastMs}`);
    ahead.set(leastMs);
  }
  return reply;
}
