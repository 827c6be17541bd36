import { useEffect, useState } from "react";
import { useStore } from "../../platform/stores/createStore";
import { createRegimePoll, type LiveRegimesState } from "./createRegimePoll";

/** The regimes of all symbols, kept current while a page that shows them wants them. */
export function useLiveRegimes(wanted = true): LiveRegimesState {
  const [poll] = useState(createRegimePoll);
  useEffect(() => (wanted ? poll.start() : undefined), [wanted, poll]);
  return useStore(poll.state);
}
