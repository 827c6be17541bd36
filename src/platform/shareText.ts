import { Share } from "react-native";

/** Null: nobody knows what became of the text. */
export type ShareOutcome = "copied" | "failed" | null;

/** Hands a text to the system's share sheet. Android doesn't tell whether anything was chosen there. */
export async function shareText(text: string): Promise<ShareOutcome> {
  try {
    await Share.share({ message: text });
    return null;
  } catch {
    return "failed";
  }
}
