import type { CreateForm } from "./createForm";

/** The form lives on after its page, until the app ends. */
const LIVE_DRAFT_KEY = "halvoquin-create-form-v1";

export function readDraft(): string | null {
  try {
    return sessionStorage.getItem(LIVE_DRAFT_KEY);
  } catch {
    return null;
  }
}

export function keepDraft(form: CreateForm): void {
  try {
    sessionStorage.setItem(LIVE_DRAFT_KEY, JSON.stringify(form));
  } catch {
    // Without the draft the next visit starts with a new form.
  }
}
