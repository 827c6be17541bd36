import { useState } from "react";
import type { EngineId } from "../../../engine/catalog";
import type { PriceBar } from "../../../market/bars/candle";
import { defaultDecimals } from "../../../market/symbols";
import { startIndexFor } from "../../../pilot/startPilot";
import { centred, presetDraft } from "../steering/pilotDraft";
import type { PilotSetupChoice } from "./pilotSetupChoice";

/**
 * The draft of a run that is yet to start, and where it would. Another preset makes it anew; another
 * start only lays a grid around the price there.
 */
export function useStartDraft(
  engine: EngineId,
  setup: PilotSetupChoice,
  bars: readonly PriceBar[],
) {
  const { symbol, tier, startBack } = setup;
  const decimals = defaultDecimals(symbol);
  const [draft, setDraft] = useState(() => presetDraft(engine, tier, null, decimals));
  const startIndex = startIndexFor(engine, draft.steering, bars.length, startBack);
  const startPrice = bars[(startIndex ?? bars.length - 1) - 1]?.close ?? null;

  // Too few bars have a price too, but no start.
  const place = `${symbol} ${startBack} ${startIndex !== null} ${startPrice !== null}`;
  const [drawnFor, setDrawnFor] = useState({ tier, place: "" });
  if (tier !== drawnFor.tier || place !== drawnFor.place) {
    setDrawnFor({ tier, place });
    if (tier !== drawnFor.tier) setDraft(presetDraft(engine, tier, startPrice, decimals));
    else if (engine === "grid") setDraft(centred(draft, startPrice, decimals));
  }
  return { draft, setDraft, startIndex, startPrice };
}
