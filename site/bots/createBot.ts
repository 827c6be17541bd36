import { randomBytes } from "node:crypto";
import { readParams, readSpread } from "../../src/bots/botFields";
import { ENGINE_IDS } from "../../src/engine/catalog";
import { engineParamsProblem } from "../../src/engine/engineParams";
import type { BotEvent } from "../../src/engine/simulation/botTimeline";
import { isCanonicalSymbol } from "../../src/market/symbols";
import {
  asNumber,
  asOneOf,
  asRecord,
  asText,
  type Fields,
  readEach,
} from "../../src/platform/fields";
import { roundTo } from "../../src/platform/roundTo";
import { brokerNow, siteNow } from "../market/clock";
import { lastTick } from "../market/priceBars";
import type { Site } from "../site";
import { type BotBook, hasRoom, type KeptBot } from "./BotBooks";
import { refuse } from "./refuse";

const ID_ALPHABET = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";
const WEEK_MS = 7 * 86_400_000;

/** Makes the bot that a request asks for; the same request again gets the same bot. */
export function createBot(site: Site, { wallet, bots }: BotBook, body: Fields): KeptBot {
  const clientRef = asText(body.clientRef) ?? refuse(400, "invalid_input");
  const made = bots.find((bot) => bot.record.clientRef === clientRef);
  if (made) return made;

  if (body.account) refuse(409, "accounts_off");
  if (!wallet) refuse(409, "wallet_not_set");
  if (!hasRoom(bots)) refuse(409, "bot_limit");
  const bot = readNewBot(site, body, clientRef);
  const { investmentUsd } = bot.record;
  if (investmentUsd > wallet.balanceUsd) refuse(409, "insufficient_balance");
  wallet.balanceUsd = roundTo(wallet.balanceUsd - investmentUsd, 2);
  bots.unshift(bot);
  return bot;
}

function readNewBot(site: Site, body: Fields, clientRef: string): KeptBot {
  const { symbol } = body;
  const engine = asOneOf(body.engine, ENGINE_IDS);
  const name = asText(body.name);
  const investmentUsd = asNumber(body.investmentUsd) ?? 0;
  if (!isCanonicalSymbol(symbol) || !engine || !name || investmentUsd <= 0) {
    refuse(400, "invalid_input");
  }
  const params = readParams(body.params);
  const spread = readSpread(body.spread);
  const { price } = lastTick(symbol, brokerNow(site));
  const problem = engineParamsProblem(engine, params, { symbol, price, spread: spread ?? null });
  if (problem) refuse(400, "invalid_input", `Invalid parameters: ${problem}`);

  // A bot that moves here from a device brings its age and its pauses along.
  const moved = asRecord(body.import);
  const createdAt = asText(moved?.createdAt) ?? new Date(siteNow(site)).toISOString();
  const events = readEach(moved?.history, readPause);
  if (!(Date.parse(createdAt) > siteNow(site) - WEEK_MS)) refuse(400, "invalid_input");
  return {
    record: {
      id: `bot_${Array.from(randomBytes(26), (byte) => ID_ALPHABET[byte & 31]).join("")}`,
      name,
      engine,
      symbol,
      presetId: asText(body.presetId) ?? "custom",
      params,
      investmentUsd,
      status: events.at(-1)?.kind === "pause" ? "paused" : "running",
      createdAt,
      spread,
      pnlUsd: null,
      pnlPct: null,
      health: null,
      lastError: null,
      equityUsd: null,
      finalEquityUsd: null,
      lastRunAt: null,
      clientRef,
    },
    events,
    run: null,
  };
}

function readPause(value: unknown): BotEvent | null {
  const entry = asRecord(value);
  const kind = asOneOf(entry?.kind, ["pause", "resume"]);
  const atMs = Date.parse(asText(entry?.at) ?? "");
  return kind && atMs ? { kind, atMs } : null;
}
