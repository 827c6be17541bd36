import { Share } from "react-native";

export type ShareOutcome = "shared" | "dismissed" | "failed";

/** Hands a text to the system's share sheet. */
export async function shareText(text: string): Promise<ShareOutcome> {
  try {
    const { action } = await Share.share({ message: text });
    return action === Share.dismissedAction ? "dismissed" : "shared";
  } catch {
    return "failed";
  }
}
