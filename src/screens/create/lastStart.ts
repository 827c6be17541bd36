import type { BotInstance, BotsResult, CreateBotInput } from "../../bots/botRecords";
import { createStore } from "../../platform/stores/createStore";
import type { CreateForm } from "./createForm";

interface Start {
  /** As it was confirmed. */
  form: CreateForm;
  input: CreateBotInput;
  /** Null while the start is under way. */
  result: BotsResult<{ bot: BotInstance }> | null;
}

/** How the last start of a bot stands; whoever left its form finds out on the way back. */
export const lastStart = createStore<Start | null>(null);

/** A refusal that was there to be read says nothing about the next try. */
export function forgetRefusal(): void {
  if (lastStart.get()?.result?.ok === false) lastStart.set(null);
}

/** The last start, if it was this form's. */
export function startOf({ clientRef }: CreateForm, start = lastStart.get()): Start | null {
  return start?.form.clientRef === clientRef ? start : null;
}
