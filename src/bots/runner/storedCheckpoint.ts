import { browserStore } from "../../platform/browserStore";
import { parseJson } from "../../platform/requestJson";
import { SIM_CHECKPOINT_PREFIX } from "../device/deviceBots";
import type { SimCheckpoint } from "../simulation/simCheckpoint";

export interface StoredCheckpoint {
  /** The stored value as it stands: whoever reads it checks it. */
  read(): unknown;
  write(checkpoint: SimCheckpoint): void;
}

/**
 * A bot's stored progress. It is parsed and written only when it changed, and kept here where
 * storage refuses it.
 */
export function openCheckpoint(botId: string): StoredCheckpoint {
  const key = SIM_CHECKPOINT_PREFIX + botId;
  let storedText: string | null = null;
  let value: unknown;
  return {
    read() {
      const text = browserStore.get(key);
      if (text !== storedText) {
        storedText = text;
        value = parseJson(text);
      }
      return value;
    },
    write(checkpoint) {
      if (checkpoint === value) return;
      value = checkpoint;
      const text = JSON.stringify(checkpoint);
      if (text !== storedText && browserStore.set(key, text)) storedText = text;
    },
  };
}
