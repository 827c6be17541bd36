import { brokerToUtc } from "../../market/brokerClock";
import { BAR_SECONDS } from "../../market/timeframes";
import { browserStore } from "../../platform/browserStore";
import type { Store } from "../../platform/createStore";
import { type StoredJson, storedJson } from "../../platform/storedJson";
import type { BotInstance } from "../botRecords";
import { isOnDevice, SIM_CHECKPOINT_PREFIX } from "../device/deviceBots";
import { type EngineTimeframe, engineTimeframe } from "../engine/engineTimeframe";
import { readSimJournal } from "../notices/journal";
import { readCheckpoint } from "../simulation/readCheckpoint";
import {
  matchingCheckpoint,
  type SimBotInput,
  type SimCheckpoint,
  simInput,
} from "../simulation/simCheckpoint";
import { type Simulation, simulateBot } from "../simulation/simulator";
import { botEvents } from "./botEvents";
import type { BotSimulationState, RunProvider } from "./botSimulationState";
import { barsNeeded, type ClosedBars, fetchClosedBars, NO_BARS } from "./closedBars";
import { reportRun } from "./reportRun";
import { usdToQuoteRate } from "./usdToQuoteRate";

/** The live prices that a run values a bot with; null while there is no fresh one. */
export interface RunPrices {
  price: number | null;
  usdJpy: number | null;
}

/** Moves a device bot's simulation forward for a screen that shows the bot. */
export class DeviceBotRun {
  private readonly input: SimBotInput;
  private readonly timeframe: EngineTimeframe;
  private readonly key: string;
  private readonly stored: StoredJson<SimCheckpoint | null>;
  /** Progress that the device refused to store. */
  private unstored: SimCheckpoint | null = null;
  private held: ClosedBars | null = null;
  private wasAway = false;

  constructor(
    private readonly bot: BotInstance,
    private prices: RunPrices,
    private readonly provider: RunProvider,
    private readonly state: Store<BotSimulationState>,
  ) {
    this.input = simInput(bot);
    this.timeframe = engineTimeframe(bot.strategyId, bot.params);
    this.key = SIM_CHECKPOINT_PREFIX + bot.id;
    this.stored = storedJson(this.key, readCheckpoint);
  }

  /**
   * Steps the bars closed since the bot's last run, and tells whether the site had them. Without
   * them the stored progress is shown.
   */
  async catchUp(isLive: boolean, signal: AbortSignal): Promise<boolean> {
    const checkpoint = this.checkpoint();
    if (!this.held && !this.state.get().summary) this.show("loading");

    const count = barsNeeded(this.input, this.timeframe, checkpoint, Date.now());
    const closed = isLive
      ? await fetchClosedBars(this.input.symbol, this.timeframe, count, signal)
      : null;
    if (signal.aborted) return false;
    if (!closed && !this.checkpoint()) {
      this.show("unavailable");
      return false;
    }
    if (!closed && this.wasAway) return false;
    this.wasAway = false;
    this.held = closed ?? NO_BARS;
    this.compute(this.held);
    const hasLostItsProgress = checkpoint !== null && this.held === null;
    return hasLostItsProgress ? this.catchUp(isLive, signal) : closed !== null;
  }

  /** After a while away no price of now meets positions of then, until new bars have come. */
  comeBack(): void {
    this.wasAway = true;
    this.held = null;
  }

  /** Values the bot again at new prices. */
  reprice(prices: RunPrices): void {
    this.prices = prices;
    if (this.held) this.compute(this.held);
  }

  private compute(closed: ClosedBars): void {
    // A bot that has left the device meanwhile leaves nothing behind.
    if (!isOnDevice(this.bot.id)) return;
    let simulation: Simulation | null;
    try {
      simulation = this.simulate(closed);
    } catch {
      // Progress that the engine trips over must not bring down every page that shows the bot.
      this.held = null;
      this.unstored = null;
      browserStore.remove(this.key);
      this.show("unavailable");
      return;
    }
    if (!simulation) {
      this.show("loading");
      return;
    }
    const { summary, checkpoint } = simulation;
    if (checkpoint !== this.checkpoint()) {
      // The price at which a bot was stopped can't be found again.
      const store = checkpoint.stopped ? this.stored.set : this.stored.setLater;
      this.unstored = store(checkpoint) ? null : checkpoint;
    }
    reportRun(this.bot, summary, this.provider);
    this.state.set({ status: "ready", summary, timeframe: this.timeframe });
  }

  /** Null until a price tells what the symbol's quote currency is worth. */
  private simulate({ bars, offset }: ClosedBars): Simulation | null {
    const { bot, input, timeframe } = this;
    const { price, usdJpy } = this.prices;
    const nowMs = Date.now();
    const checkpoint = this.checkpoint();
    const lastPrice = price ?? bars.at(-1)?.close ?? null;
    const usdToQuote = checkpoint?.usdToQuote ?? usdToQuoteRate(bot.symbol, lastPrice, usdJpy);
    if (usdToQuote === null) return null;
    const lastBar = checkpoint?.state.lastBarTime;
    const steppedMs = lastBar
      ? brokerToUtc(lastBar + BAR_SECONDS[timeframe], offset) * 1000
      : input.createdAtMs;
    return simulateBot({
      bot: input,
      bars,
      timeframe,
      offset,
      usdToQuote,
      events: botEvents(bot, readSimJournal(), steppedMs, nowMs),
      checkpoint,
      quote: price === null ? null : { price },
      nowMs,
    });
  }

  private checkpoint(): SimCheckpoint | null {
    return matchingCheckpoint(this.unstored ?? this.stored.get(), this.input, this.timeframe);
  }

  private show(status: "loading" | "unavailable"): void {
    this.state.set({ status, summary: null, timeframe: this.timeframe });
  }
}
