import { type EngineTimeframe, engineTimeframe } from "../../engine/engineTimeframe";
import {
  matchingCheckpoint,
  readCheckpoint,
  type SimBotInput,
  type SimCheckpoint,
} from "../../engine/simulation/simCheckpoint";
import { type Simulation, simulateBot } from "../../engine/simulation/simulator";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import {
  brokerToUtc,
  type ClockOffset,
  mt4OffsetSec,
  utcMsToBroker,
} from "../../market/clock/brokerClock";
import { siteNow } from "../../market/clock/siteNow";
import { usdToQuoteRate } from "../../market/usdToQuoteRate";
import { onReturn } from "../../platform/onReturn";
import { keepCurrent } from "../../platform/requests/keepCurrent";
import { browserStore } from "../../platform/stores/browserStore";
import type { Store } from "../../platform/stores/createStore";
import { type StoredJson, storedJson } from "../../platform/stores/storedJson";
import type { BotInstance } from "../botRecords";
import { addEventPrice, dateBackEvents, readSimJournal } from "../journal/journal";
import type { BotSimulationState, RunProvider } from "../results/botSimulationState";
import { reportRun } from "../results/reportRun";
import { botEvents } from "./botEvents";
import { type ClosedBars, fetchBarsToStep, NO_BARS } from "./closedBars";
import { isOnDevice, SIM_CHECKPOINT_PREFIX } from "./deviceBots";
import { fetchPriceAt } from "./fetchPriceAt";
import { settleStop } from "./settleStop";
import { simInput } from "./simInput";

const RUN_MS = 60_000;
/** Until the next try when the site had no bars. */
const RETRY_MS = 15_000;

/** The same moment for all bots, so that those of one market share their bars. */
function untilNext(everyMs: number): number {
  return Math.ceil(everyMs - (performance.now() % everyMs));
}

/** What a run goes by beside the bars. */
export interface RunMarket {
  /** The live price that values the bot's positions; null while there is no fresh one. */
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
  /** Bars have closed that are still to come: no price of now meets the positions of then. */
  private isBehind = false;
  /** Bars are on their way: what waits for them isn't out of reach. */
  private isAsking = true;
  private askAgain = () => {};

  constructor(
    private readonly bot: BotInstance,
    private market: RunMarket,
    private readonly provider: RunProvider,
    private readonly state: Store<BotSimulationState>,
    /** The one that this run goes on from, as after a pause. */
    earlier: DeviceBotRun | null = null,
  ) {
    this.input = simInput(bot);
    this.timeframe = engineTimeframe(bot.strategyId, bot.params);
    this.key = SIM_CHECKPOINT_PREFIX + bot.id;
    this.stored = storedJson(this.key, readCheckpoint);
    if (earlier?.key === this.key && earlier.timeframe === this.timeframe) {
      this.held = earlier.held;
      this.unstored = earlier.unstored;
      this.comeBack();
      this.reprice(market);
    }
  }

  /** Steps new bars as they close, until the bot has been stopped or the returned function is called. */
  keepUp(isLive: boolean): () => void {
    // Before the bars are asked for again.
    const stopListening = onReturn(() => {
      this.comeBack();
      // The last price is from before the app was left.
      if (this.isBehind) this.market = { ...this.market, price: null };
    });
    const { again, stop } = keepCurrent(async (signal) => {
      const isCurrent = await this.catchUp(isLive, signal);
      return this.checkpoint()?.stopped ? null : untilNext(isCurrent ? RUN_MS : RETRY_MS);
    });
    this.askAgain = again;
    return () => {
      stopListening();
      stop();
    };
  }

  /**
   * Steps the bars closed since the bot's last run, and tells whether the site had them. Without
   * them the stored progress is shown.
   */
  async catchUp(isLive: boolean, signal: AbortSignal): Promise<boolean> {
    const checkpoint = this.checkpoint();
    if (!this.held && !this.state.get().summary) this.show("loading");

    this.isAsking = true;
    // A bot whose run has ended needs no more bars, however often it is shown.
    const needsBars = isLive && !checkpoint?.stopped;
    const closed = needsBars
      ? await fetchBarsToStep(this.input, this.timeframe, checkpoint, signal)
      : null;
    if (closed) {
      dateBackEvents(this.bot.id, this.steppedMs(closed.offset));
      await this.findStopPrice(signal);
    }
    if (signal.aborted) return false;
    this.isAsking = false;
    if (!closed && !this.checkpoint()) {
      this.show("unavailable");
      return false;
    }
    this.isBehind = !closed && this.lacksBars();
    this.held = closed ?? this.held ?? NO_BARS;
    this.compute(this.held);
    const hasLostItsProgress = checkpoint !== null && this.held === null;
    if (hasLostItsProgress) return this.catchUp(isLive, signal);
    return closed !== null;
  }

  private awaitsStop(): boolean {
    return this.bot.status === "stopped" && !this.checkpoint()?.stopped;
  }

  /** Where there was no price when the bot was stopped, the site can tell it afterwards. */
  private async findStopPrice(signal: AbortSignal): Promise<void> {
    const { id, symbol } = this.bot;
    const stop = readSimJournal().find(({ botId, kind }) => botId === id && kind === "stop");
    if (!this.awaitsStop() || !stop || stop.price) return;
    const price = await fetchPriceAt(symbol, stop.atUtc, signal);
    if (price !== null) addEventPrice(stop.id, price);
  }

  /** After a while away, the bars of that time come before any price. */
  comeBack(): void {
    this.isBehind = this.lacksBars();
  }

  /** Values the bot again when the market has moved. */
  reprice(market: RunMarket): void {
    const hasPriceAgain = this.market.price === null && market.price !== null;
    this.market = market;
    if (hasPriceAgain && this.held) {
      this.comeBack();
      if (this.isBehind && !this.isAsking) this.askAgain();
    }
    if (this.held && !this.isBehind) this.compute(this.held);
  }

  /** Whether a bar can have closed after the last one that is known. */
  private lacksBars(): boolean {
    const { bars = [], offset = mt4OffsetSec } = this.held ?? {};
    const lastBar = Math.max(bars.at(-1)?.time ?? 0, this.checkpoint()?.state.lastBarTime ?? 0);
    return utcMsToBroker(siteNow(), offset) >= lastBar + 2 * BAR_SECONDS[this.timeframe];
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
      this.show(this.isAsking ? "loading" : "unavailable");
      return;
    }
    const { summary, checkpoint } = simulation;
    if (checkpoint !== this.checkpoint()) {
      // The price at which a bot was stopped can't be found again.
      const store = checkpoint.stopped ? this.stored.set : this.stored.setLater;
      this.unstored = store(checkpoint) ? null : checkpoint;
    }
    reportRun(this.bot, summary, this.provider);
    const status = this.awaitsStop() && !this.isAsking ? "unavailable" : "ready";
    this.state.set({ status, summary, timeframe: this.timeframe });
  }

  /**
   * Null until a price tells what the symbol's quote currency is worth, and for a stopped bot of which
   * only the last result is left.
   */
  private simulate({ bars, offset, askedMs }: ClosedBars): Simulation | null {
    const { bot, input, timeframe } = this;
    const price = this.isBehind ? null : this.market.price;
    const checkpoint = this.checkpoint();
    const lastPrice = price ?? bars.at(-1)?.close ?? null;
    const usdToQuote =
      checkpoint?.usdToQuote ?? usdToQuoteRate(bot.symbol, lastPrice, this.market.usdJpy);
    if (usdToQuote === null) return null;
    const settled = settleStop({
      bot: input,
      bars,
      timeframe,
      offset,
      usdToQuote,
      events: botEvents(bot, readSimJournal(), this.steppedMs(offset)),
      checkpoint,
      quote: price === null ? null : { price },
      nowMs: siteNow(),
      askedMs,
    });
    return settled && simulateBot(settled);
  }

  /** Up to when the bot has been simulated, UTC milliseconds. */
  private steppedMs(offset: ClockOffset): number {
    const lastBar = this.checkpoint()?.state.lastBarTime;
    if (!lastBar) return this.input.createdAtMs;
    return brokerToUtc(lastBar + BAR_SECONDS[this.timeframe], offset) * 1000;
  }

  private checkpoint(): SimCheckpoint | null {
    return matchingCheckpoint(this.unstored ?? this.stored.get(), this.input, this.timeframe);
  }

  private show(status: "loading" | "unavailable"): void {
    this.state.set({ status, summary: null, timeframe: this.timeframe });
  }
}
