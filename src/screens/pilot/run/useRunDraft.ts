import { useState } from "react";
import type { PilotSession } from "../../../pilot/pilotSession";
import { type PilotDraft, sessionDraft } from "../steering/pilotDraft";

/** What the user prepares for a run's next checkpoint. Once it holds, the next draft begins with it. */
export function useRunDraft(session: PilotSession) {
  const steered = session.log.filter(({ kind }) => kind !== "checkpoint").at(-1)?.seq;
  const [held, hold] = useState(() => ({ steered, draft: sessionDraft(session) }));
  const current = held.steered === steered ? held : { steered, draft: sessionDraft(session) };
  if (current !== held) hold(current);
  return {
    draft: current.draft,
    setDraft: (draft: PilotDraft) => hold({ steered, draft }),
    undo: () => hold({ steered, draft: sessionDraft(session) }),
  };
}
