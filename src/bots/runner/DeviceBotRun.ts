import { BAR_SECONDS } from "../../market/timeframes";
import type { Store } from "../../platform/createStore";
import type { BotInstance } from "../botRecords";
import { type EngineTimeframe, engineTimeframe } from "../engine/engineTimeframe";
import { readSimJournal } from "../notices/journal";
import { brokerToUtc } from "../simulation/brokerClock";
import { matchingCheckpoint, type SimBotInput, simInput } from "../simulation/simCheckpoint";
import { simulateBot } from "../simulation/simulator";
import { botEvents } from "./botEvents";
import type { BotSimulationState, RunProvider } from "./botSimulationState";
import { barsNeeded, type ClosedBars, fetchClosedBars, NO_BARS } from "./closedBars";
import { reportRun } from "./reportRun";
import { openCheckpoint, type StoredCheckpoint } from "./storedCheckpoint";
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
  private readonly stored: StoredCheckpoint;
  private held: ClosedBars | null = null;
  private request = new AbortController();

  constructor(
    private readonly bot: BotInstance,
    private prices: RunPrices,
    private readonly provider: RunProvider,
    private readonly state: Store<BotSimulationState>,
  ) {
    this.input = simInput(bot);
    this.timeframe = engineTimeframe(bot.strategyId, bot.params);
    this.stored = openCheckpoint(bot.id);
  }

  /** Steps the bars closed since the bot's last run. Without them the stored progress is shown. */
  async catchUp(isLive: boolean): Promise<void> {
    this.cancel();
    this.request = new AbortController();
    const { signal } = this.request;
    const checkpoint = this.checkpoint();
    if (!this.held && !this.state.get().summary) this.show("loading");

    const count = barsNeeded(this.input, this.timeframe, checkpoint, Date.now());
    const closed = isLive
      ? await fetchClosedBars(this.input.symbol, this.timeframe, count, signal)
      : null;
    if (signal.aborted) return;
    if (!closed && !checkpoint) {
      this.show("unavailable");
      return;
    }
    this.held = closed ?? NO_BARS;
    this.compute(this.held);
  }

  cancel(): void {
    this.request.abort();
  }

  /** Values the bot again at new prices. */
  reprice(prices: RunPrices): void {
    this.prices = prices;
    if (this.held) this.compute(this.held);
  }

  private compute({ bars, offset }: ClosedBars): void {
    const { bot, input, timeframe } = this;
    const { price, usdJpy } = this.prices;
    const checkpoint = this.checkpoint();
    const lastPrice = price ?? bars.at(-1)?.close ?? null;
    const usdToQuote = checkpoint?.usdToQuote ?? usdToQuoteRate(bot.symbol, lastPrice, usdJpy);
    if (usdToQuote === null) {
      this.show("loading");
      return;
    }
    const lastBar = checkpoint?.state.lastBarTime;
    const steppedMs = lastBar
      ? brokerToUtc(lastBar + BAR_SECONDS[timeframe], offset) * 1000
      : input.createdAtMs;
    const simulation = simulateBot({
      bot: input,
      bars,
      timeframe,
      offset,
      usdToQuote,
      events: botEvents(bot, readSimJournal(), steppedMs),
      checkpoint,
      quote: price === null ? null : { price },
      nowMs: Date.now(),
    });
    const { summary } = simulation;
    this.stored.write(simulation.checkpoint);
    reportRun(bot, summary, this.provider);
    this.state.set({ status: "ready", summary, timeframe });
  }

  private checkpoint() {
    return matchingCheckpoint(this.stored.read(), this.input, this.timeframe);
  }

  private show(status: "loading" | "unavailable"): void {
    this.state.set({ status, summary: null, timeframe: this.timeframe });
  }
}
