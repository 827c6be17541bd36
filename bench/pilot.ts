import { ENGINE_IDS, type EngineId } from "../src/engine/catalog";
import { walkBars } from "../src/engine/testBars";
import type { PriceBar } from "../src/market/bars/candle";
import { advancePilot } from "../src/pilot/advancePilot";
import { startPilot } from "../src/pilot/startPilot";
import { pilotInput } from "../src/pilot/testPilot";
import { quickestMs, report } from "./measure";

const WARM_UP = 100;
const BARS = walkBars(WARM_UP + 1000, 11, 0.01);

/** Every test that can leave a run alone for 1,000 bars. */
const PATIENT = {
  everyBars: 2000,
  onRangeExit: true,
  movePct: 1000,
  onPositionOpened: false,
  onTradeClosed: false,
  drawdownPct: 99,
  gainPct: 1000,
};

/** A run that is about to trade these bars from `startIndex` on, and stops for nothing. */
export function patientInput(engine: EngineId, bars: PriceBar[], startIndex: number) {
  const input = pilotInput(engine, {
    bars,
    startIndex,
    rhythm: PATIENT,
    guards: { stopLossPct: 99, takeProfitPct: 1000 },
  });
  if (engine === "grid") {
    const lowerPrice = Math.min(...bars.map(({ low }) => low));
    const upperPrice = Math.max(...bars.map(({ high }) => high));
    input.steering.params = { lowerPrice, upperPrice, gridCount: 100 };
  }
  return input;
}

/** Measures practice runs whose next checkpoint is 1,000 bars away. */
export async function measurePilot(): Promise<void> {
  for (const engine of ENGINE_IDS) {
    const input = patientInput(engine, BARS, WARM_UP);
    const fly = () => {
      const session = startPilot(input);
      return { taken: advancePilot(session, BARS), trades: session.state.tradeCount };
    };
    const { taken, trades } = fly();
    const name = `${engine} to its checkpoint, ${taken} bars, ${trades} trades`;
    report(name, await quickestMs(fly), 8);
  }
}
