import { asRecord } from "../../platform/fields";
import { parseJson } from "../../platform/requests/requestJson";
import { runStore } from "../../platform/stores/browserStore";
import { LIVE_DRAFT_KEY } from "../../platform/stores/ownerRecords";
import type { CreateForm } from "./createForm";

export const readDraft = () => asRecord(parseJson(runStore.get(LIVE_DRAFT_KEY)));

export function keepDraft(form: Partial<CreateForm>): void {
  runStore.set(LIVE_DRAFT_KEY, JSON.stringify(form));
}

/** Whether the form is still the newest. */
export const isDrafted = ({ clientRef }: CreateForm) => readDraft()?.clientRef === clientRef;

/** What the form holds stays, but its next start makes another bot. */
export const endDraft = () =>
  keepDraft({ ...readDraft(), clientRef: undefined, reviewedAs: undefined });
