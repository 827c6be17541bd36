import { useColors, usePick, useTokens } from "../ui";
import type { FrameKind } from "./pages";

/** What differs between the looks of the two kinds of frame. */
export function useFrameLook(kind: FrameKind) {
  const colors = useColors();
  const tokens = useTokens();
  const pick = usePick();
  if (kind === "prototype") {
    return {
      page: colors.page,
      bar: colors.topbar,
      text: colors.ink,
      litTab: colors.pickedText,
      marker: colors.gold,
      faintIcon: tokens.textMuted,
      backdrop: "rgba(24,32,46,0.35)",
    };
  }
  return {
    page: tokens.bgPrimary,
    bar: tokens.bgSurface,
    text: tokens.textPrimary,
    litTab: pick(tokens.brandPrimary, "#b45309"),
    marker: tokens.brandPrimary,
    faintIcon: colors.idle,
    backdrop: "rgba(0,0,0,0.4)",
  };
}
