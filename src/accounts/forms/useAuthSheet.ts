import { F, sentence, themed, useSheet } from "../../ui";

/** How everything is laid out that asks for a password or a code, and what is copied from there. */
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
    steps: { gap: 4 },
    rowWrap: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
    primary: { ...sentence(12, c.textPrimary), flexShrink: 1 },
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
