import { runStore } from "../../platform/browserStore";
import type { CreateForm } from "./createForm";

/** The form lives on after its page, until the app ends. */
const LIVE_DRAFT_KEY = "halvoquin-create-form-v1";

export const readDraft = () => runStore.get(LIVE_DRAFT_KEY);

export function keepDraft(form: CreateForm): void {
  runStore.set(LIVE_DRAFT_KEY, JSON.stringify(form));
}
