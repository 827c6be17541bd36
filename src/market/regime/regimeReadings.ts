import { asFlag, asNumber, asSeconds, asText } from "../../platform/fields";
import { listOf, oneOf, optional, recordReader, tolerantReader } from "../../platform/recordReader";
import { type JsonRequest, requestJson } from "../../platform/requests/requestJson";
import {
  FIT_ENGINES,
  type FitEngine,
  type FitScores,
  REGIMES,
  type Regime,
  type RegimeMetrics,
} from "./regime";

/** The site's reading of one symbol's market. What is malformed in it is null. */
export interface RegimeReading {
  symbol: string;
  status: "ok";
  regime: Regime;
  metrics: RegimeMetrics | null;
  /** An engine may be without a score. */
  fit: Partial<FitScores> | null;
  best: FitEngine | null;
  /** The site marks the reading as not current. */
  stale: boolean;
  /** UTC seconds. */
  computedAtUtc: number | null;
  /** Open time of the newest bar, seconds on the broker's clock. */
  lastBarTime: number | null;
}

/** Readings by symbol; a symbol without one is left out. */
export type RegimeReadings = ReadonlyMap<string, RegimeReading>;

/** Null when the site has none to give. */
export async function fetchRegimes(
  request: Pick<JsonRequest, "signal" | "timeoutMs">,
): Promise<RegimeReadings | null> {
  const reply = await requestJson("/api/market/regime", request);
  const { ok, symbols } = readDoc(reply.body);
  if (!reply.ok || !ok || !symbols) return null;
  return new Map(symbols.map((reading) => [reading.symbol, reading]));
}

const readMetrics = recordReader(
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

const readScore = optional(asNumber);
const readFit = recordReader(
  {},
  { grid: readScore, dca: readScore, trend: readScore, breakout: readScore },
);

const readReading: (value: unknown) => RegimeReading | null = recordReader(
  { symbol: asText, status: oneOf(["ok"]), regime: oneOf(REGIMES), stale: asFlag },
  {
    metrics: readMetrics,
    fit: readFit,
    best: oneOf(FIT_ENGINES),
    computedAtUtc: asSeconds,
    lastBarTime: asSeconds,
  },
);

const readDoc = tolerantReader({ ok: asFlag, symbols: listOf(readReading) });
