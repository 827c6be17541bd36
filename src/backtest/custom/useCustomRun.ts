import { useEffect, useState } from "react";
import { useStore } from "../../platform/createStore";
import { createCustomRun } from "./createCustomRun";

/** The custom backtest of a panel, followed for as long as the panel is shown. */
export function useCustomRun() {
  const [{ state, start, reset }] = useState(createCustomRun);
  useEffect(() => reset, [reset]);
  return { run: useStore(state), start, reset };
}
