import { asList, asNumber, asRecord, asText, readEach } from "../platform/fields";
import { oneOf, recordReader } from "../platform/recordReader";
import { type JsonRequest, requestJson } from "../platform/requestJson";
import { FIT_ENGINES, REGIMES, type RegimeAnalysis, type RegimeMetrics } from "./regime";

/** The site's reading of one symbol's market. */
export interface RegimeReading extends RegimeAnalysis {
  symbol: string;
  status: "ok";
  /** The site marks the reading as not current. */
  stale: boolean;
  computedAtUtc: number;
}

export type RegimeDoc = { ok: true; symbols: RegimeReading[] } | { ok: false; error: string };

/** The readings of all symbols; symbols without a usable one are left out. */
export async function fetchRegimes(
  request: Pick<JsonRequest, "signal" | "timeoutMs">,
): Promise<RegimeDoc> {
  const reply = await requestJson("/api/market/regime", request);
  const doc = asRecord(reply.body);
  if (reply.ok && doc?.ok === true && asList(doc.symbols)) {
    return { ok: true, symbols: readEach(doc.symbols, readReading) };
  }
  return { ok: false, error: asText(doc?.error) ?? "unavailable" };
}

const readMetrics: (value: unknown) => RegimeMetrics | null = recordReader(
  {
    bars: asNumber,
    lookback: asNumber,
    netMovePct: asNumber,
    efficiency: asNumber,
    atrPct: asNumber,
    volatilityRank: asNumber,
    atrVsMedian: asNumber,
  },
  { breakout: oneOf(["up", "down"]), breakoutAtr: asNumber },
);

const readReading: (value: unknown) => RegimeReading | null = recordReader({
  symbol: asText,
  status: oneOf(["ok"]),
  stale: (value) => value === true,
  computedAtUtc: asNumber,
  regime: oneOf(REGIMES),
  metrics: readMetrics,
  fit: recordReader({ grid: asNumber, dca: asNumber, trend: asNumber, breakout: asNumber }),
  best: oneOf(FIT_ENGINES),
  lastBarTime: asNumber,
});
