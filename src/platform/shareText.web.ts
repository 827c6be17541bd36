import type { ShareOutcome } from "./shareText";

/** A browser copies the text. */
export async function shareText(text: string): Promise<ShareOutcome> {
  try {
    await navigator.clipboard.writeText(text);
    return "copied";
  } catch {
    return "failed";
  }
}
