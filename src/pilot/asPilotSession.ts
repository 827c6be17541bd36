import { ENGINE_IDS, type EngineId, type EngineParams } from "../engine/catalog";
import { ENGINE_TIMEFRAMES } from "../engine/engineTimeframe";
import { readSimState } from "../engine/simulation/readSimState";
import { BAR_SECONDS } from "../market/bars/timeframes";
import { CANONICAL_SYMBOLS } from "../market/symbols";
import { asNumber, asPositive, asRecord, asSeconds, asText } from "../platform/fields";
import { listOf, oneOf, optional, recordReader } from "../platform/recordReader";
import { type PilotLogEntry, type PilotSession, STOP_REASONS } from "./pilotSession";
import { PILOT_PARAMS } from "./steering";

const SIDES = ["long", "short"] as const;
const asBoolean = oneOf([true, false]);

const readFields: (value: unknown) => PilotSession | null = recordReader(
  {
    v: oneOf([1]),
    engine: oneOf(ENGINE_IDS),
    symbol: oneOf(CANONICAL_SYMBOLS),
    timeframe: oneOf(ENGINE_TIMEFRAMES),
    barSeconds: asPositive,
    capitalUsd: asPositive,
    usdToQuote: asPositive,
    baseQuote: asPositive,
    state: readSimState,
    steering: recordReader({
      params: readParams,
      bias: oneOf([...SIDES, "both"]),
      exposurePct: asPositive,
    }),
    rhythm: recordReader({
      everyBars: asNumber,
      onRangeExit: asBoolean,
      movePct: asNumber,
      onPositionOpened: asBoolean,
      onTradeClosed: asBoolean,
      drawdownPct: asNumber,
      gainPct: asNumber,
    }),
    guards: recordReader({ stopLossPct: asNumber, takeProfitPct: asNumber }),
    status: oneOf(["running", "paused"]),
    live: asBoolean,
    mark: recordReader({ bars: asNumber, equity: asNumber, price: asPositive }),
    lastEquity: asNumber,
    startBar: asNumber,
    idleBars: asNumber,
    log: listOf(readLogEntry),
  },
  { reason: oneOf(STOP_REASONS) },
);

/** An engine's stored run, or null when anything is missing that the run or its page needs. */
export function asPilotSession(engine: EngineId, value: unknown): PilotSession | null {
  const session = readFields(value);
  const isWhole =
    session?.engine === engine &&
    session.state.engine === engine &&
    session.barSeconds === BAR_SECONDS[session.timeframe] &&
    PILOT_PARAMS[engine].every((key) => key in session.steering.params);
  return isWhole ? session : null;
}

function readParams(value: unknown): EngineParams | null {
  const params = asRecord(value);
  const isWhole = params && Object.values(params).every((param) => asNumber(param) !== null);
  return isWhole ? (params as EngineParams) : null;
}

const MOMENT = { time: asSeconds, price: asNumber, returnPct: asNumber, seq: asNumber };

const readStart = recordReader({ kind: oneOf(["start"]), ...MOMENT });
const readCheckpoint = recordReader({
  kind: oneOf(["checkpoint"]),
  ...MOMENT,
  reason: oneOf(STOP_REASONS),
});
const readResume = recordReader(
  {
    kind: oneOf(["resume"]),
    ...MOMENT,
    changes: listOf(recordReader({ key: asText, from: asNumberOrText, to: asNumberOrText })),
    mode: oneOf(["keep", "flat"]),
  },
  { entry: optional(oneOf(SIDES)) },
);

function readLogEntry(value: unknown): PilotLogEntry | null {
  return readStart(value) ?? readCheckpoint(value) ?? readResume(value);
}

function asNumberOrText(value: unknown): number | string | null {
  return asNumber(value) ?? asText(value);
}
