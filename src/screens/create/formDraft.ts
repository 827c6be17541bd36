import { runStore } from "../../platform/browserStore";
import { asRecord } from "../../platform/fields";
import { LIVE_DRAFT_KEY } from "../../platform/ownerRecords";
import { parseJson } from "../../platform/requestJson";
import type { CreateForm } from "./createForm";

export const readDraft = () => asRecord(parseJson(runStore.get(LIVE_DRAFT_KEY)));

export function keepDraft(form: Partial<CreateForm>): void {
  runStore.set(LIVE_DRAFT_KEY, JSON.stringify(form));
}

/** Whether the form still is the one of a bot that was just started; its next start makes another. */
export function endDraftOf(clientRef: string): boolean {
  const draft = readDraft();
  if (draft?.clientRef !== clientRef) return false;
  keepDraft({ ...draft, clientRef: undefined });
  return true;
}
