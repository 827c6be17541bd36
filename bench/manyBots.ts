import type { BotInstance } from "../src/bots/botRecords";
import { deviceBot } from "../src/bots/testBots";
import { ENGINE_IDS, presetsFor } from "../src/engine/catalog";
import { CANONICAL_SYMBOLS } from "../src/market/symbols";

const DAY_MS = 86_400_000;

/** Bots on the device as a keen user has them: every engine on every symbol, some days old. */
export function manyBots(count: number): BotInstance[] {
  return Array.from({ length: count }, (_, at) => {
    const engine = ENGINE_IDS[at % ENGINE_IDS.length] ?? "grid";
    const symbol = CANONICAL_SYMBOLS[at % CANONICAL_SYMBOLS.length] ?? "XAUUSD";
    const preset = presetsFor(engine)[at % 3];
    return deviceBot({
      id: `bot_${at}`,
      name: `${symbol} ${engine}`,
      strategyId: engine,
      symbol,
      presetId: preset?.id,
      params: preset?.params,
      createdAt: new Date(Date.now() - (1 + (at % 5)) * DAY_MS).toISOString(),
    });
  });
}
