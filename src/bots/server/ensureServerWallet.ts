import type { BotsResult } from "../botRecords";
import { simWallet } from "../wallet/simWallet";
import type { ServerBots } from "./ServerBots";

/** The bot server keeps its own wallet; a first one comes from the device. */
export async function ensureServerWallet(server: ServerBots): Promise<BotsResult> {
  if (server.snapshot().wallet) return { ok: true };
  await server.refresh();
  const { mode, wallet } = server.snapshot();
  if (mode !== "on") return { ok: false, code: "unavailable" };
  if (wallet) return { ok: true };
  const own = simWallet.get();
  return own ? server.setWallet(own.startingBalance) : { ok: false, code: "wallet_not_set" };
}
