import type { Store } from "../../platform/stores/createStore";
import type { BotSimulationState, RunProvider } from "../results/botSimulationState";
import { reportRun } from "../results/reportRun";
import { FIRST_RUN_WAIT_MS } from "./ServerBotList";

const READ_MS = 15_000;
/** One lost answer says little: it counts when the next one, soon after, is lost too. */
const RETRY_MS = 2500;

/** Reads a bot-server bot's detail again and again, until the returned function is called. */
export function followServerBot(
  id: string,
  provider: RunProvider,
  state: Store<BotSimulationState>,
): () => void {
  let isOver = false;
  let firstRun: ReturnType<typeof setTimeout> | undefined;
  let retry: ReturnType<typeof setTimeout> | undefined;

  async function read(isRetry = false): Promise<void> {
    const detail = await provider.fetchBotDetail(id);
    if (isOver) return;
    if (!detail.ok && !isRetry) {
      retry = setTimeout(read, RETRY_MS, true);
      return;
    }
    const summary = detail.ok ? detail.summary : null;
    if (detail.ok && summary) {
      reportRun(detail.bot, summary, provider);
      const { timeframe } = summary;
      state.set({ status: "ready", summary, timeframe, serverError: null, orders: detail.orders });
      return;
    }
    const held = state.get();
    const emptyStatus = detail.ok ? "loading" : "unavailable";
    state.set({
      ...held,
      status: held.summary ? held.status : emptyStatus,
      serverError: detail.ok ? null : detail.code,
      orders: detail.ok ? detail.orders : (held.orders ?? null),
    });
    if (detail.ok) firstRun ??= setTimeout(read, FIRST_RUN_WAIT_MS);
  }

  void read();
  const timer = setInterval(read, READ_MS);
  return () => {
    isOver = true;
    clearInterval(timer);
    clearTimeout(firstRun);
    clearTimeout(retry);
  };
}
