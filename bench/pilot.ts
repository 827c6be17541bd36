import { ENGINE_IDS } from "../src/bots/catalog";
import { walkBars } from "../src/bots/engine/testBars";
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

/** Measures practice runs whose next checkpoint is 1,000 bars away. */
export async function measurePilot(): Promise<void> {
  const lowerPrice = Math.min(...BARS.map(({ low }) => low));
  const upperPrice = Math.max(...BARS.map(({ high }) => high));
  for (const engine of ENGINE_IDS) {
    const input = pilotInput(engine, {
      bars: BARS,
      startIndex: WARM_UP,
      rhythm: PATIENT,
      guards: { stopLossPct: 99, takeProfitPct: 1000 },
    });
    if (engine === "grid") input.steering.params = { lowerPrice, upperPrice, gridCount: 100 };
    const fly = () => {
      const session = startPilot(input);
      return { taken: advancePilot(session, BARS), trades: session.state.tradeCount };
    };
    const { taken, trades } = fly();
    const name = `${engine} to its checkpoint, ${taken} bars, ${trades} trades`;
    report(name, await quickestMs(fly), 8);
  }
}
