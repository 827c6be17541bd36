import { F, sentence, text, themed, useSheet } from "../../ui";

/** The layout and text styles of everything that asks for a password or a code. */
export const useAuthSheet = () => useSheet(sheets);

const sheets = themed((c) => {
  const box = {
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 4,
    backgroundColor: c.bgElevated,
  };
  return {
    stack: { gap: 12 },
    stack8: { gap: 8 },
    steps: { gap: 4 },
    rowWrap: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
    links: { flexDirection: "row", flexWrap: "wrap", columnGap: 16, rowGap: 4 },
    secondary: text(12, c.textSecondary),
    secondaryRelaxed: sentence(12, c.textSecondary),
    primary: { ...sentence(12, c.textPrimary), flexShrink: 1 },
    heading: text(14, c.textPrimary, "600"),
    problem: { ...sentence(12, c.loss), minHeight: 18 },
    link: { color: c.brandPrimary, textDecorationLine: "underline" },
    mono: { fontFamily: F.mono, letterSpacing: 1.3 },
    setupKey: {
      ...box,
      paddingHorizontal: 8,
      paddingVertical: 6,
      color: c.textPrimary,
      fontFamily: F.mono,
      fontSize: 14,
      letterSpacing: 0.7,
    },
    codes: {
      ...box,
      flexDirection: "row",
      flexWrap: "wrap",
      columnGap: 24,
      rowGap: 4,
      paddingHorizontal: 12,
      paddingVertical: 8,
    },
    code: { width: "44%", color: c.textPrimary, fontFamily: F.mono, fontSize: 14 },
  };
});
