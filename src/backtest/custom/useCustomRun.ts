import { useEffect, useState } from "react";
import type { EngineId } from "../../engine/catalog";
import { useStore } from "../../platform/stores/createStore";
import { createCustomRun } from "./createCustomRun";

/** The custom backtest of a panel, followed for as long as the panel is shown. */
export function useCustomRun(engine: EngineId) {
  const [{ state, found, start, follow }] = useState(() => createCustomRun(engine));
  useEffect(follow, [follow]);
  return { run: useStore(state), found, start };
}
