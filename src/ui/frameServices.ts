import { createContext, type ReactNode, type RefObject, use } from "react";
import type { View } from "react-native";

/** One dialog. Its elements read live data for themselves. */
export interface FrameDialog {
  title: string;
  body: ReactNode;
  /** Buttons, in a row at the bottom. */
  footer?: ReactNode;
}

/** What the frame does for everything in it. */
export interface FrameServices {
  /** Shows a line of text for a moment. */
  toast(text: string): void;
  /** Shows a dialog in place of any other; the result takes this one away, if it is still there. */
  openDialog(dialog: FrameDialog): () => void;
  closeDialog(): void;
  /** Searches the whole app. */
  openSearch(): void;
}

/** Moves the page, or the body of the dialog, that something stands in. */
export interface PageScroll {
  toTop(): void;
  /** Scrolls until a part of it has its top in sight, with some room above it. */
  bringIntoView(part: RefObject<View | null>, room?: number): void;
  /**
   * Scrolls as little as it takes to have all of a part in sight that is partly there, its top before
   * its end, with some room around it. While the user types, nothing moves.
   */
  reveal(part: RefObject<View | null>, room?: number): void;
  /** Moves on by a distance at once. */
  scrollBy(distance: number): void;
  /** Tells whenever it has moved, until the returned function is called. */
  onMove(listener: () => void): () => void;
}

const FrameContext = createContext<FrameServices | null>(null);
export const ScrollContext = createContext<PageScroll>({
  toTop() {},
  bringIntoView() {},
  reveal() {},
  scrollBy() {},
  onMove: () => () => {},
});

export const ProtoProvider = FrameContext.Provider;
export const PageScrollProvider = ScrollContext.Provider;

export function useProto(): FrameServices {
  const services = use(FrameContext);
  if (!services) throw new Error("useProto requires the Frame");
  return services;
}

/** Does nothing where nothing scrolls. */
export function usePageScroll(): PageScroll {
  return use(ScrollContext);
}
