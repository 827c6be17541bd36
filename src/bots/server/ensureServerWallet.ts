import { type BotsResult, UNAVAILABLE } from "../botRecords";
import { simWallet } from "../wallet/simWallet";
import type { ServerBots } from "./ServerBots";

/** The bot server keeps its own wallet; a first one comes from the device. */
export async function ensureServerWallet(server: ServerBots): Promise<BotsResult> {
  if (server.snapshot().wallet) return { ok: true };
  // A balance that isn't known is not none: the device's would take its place.
  const isKnown = await server.newestList();
  const { mode, wallet } = server.snapshot();
  if (!isKnown || mode !== "on") return UNAVAILABLE;
  if (wallet) return { ok: true };
  const own = simWallet.get();
  return own ? server.setWallet(own.startingBalance) : { ok: false, code: "wallet_not_set" };
}
