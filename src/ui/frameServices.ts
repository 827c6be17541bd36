import { createContext, type ReactNode, use } from "react";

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

const FrameContext = createContext<FrameServices | null>(null);

export const ProtoProvider = FrameContext.Provider;

export function useProto(): FrameServices {
  const services = use(FrameContext);
  if (!services) throw new Error("useProto requires the Frame");
  return services;
}
