import { useEffect } from "react";
import { announce } from "../platform/announce";

/** Has a screen reader say a text when it comes, wherever the reader is. */
export function useAnnounced(text: string): void {
  useEffect(() => announce(text), [text]);
}
