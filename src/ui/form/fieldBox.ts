import type { ThemeColors } from "../colors";

/** The box of everything that holds a value to change. */
export const fieldBox = (c: ThemeColors) => ({
  minHeight: 40,
  paddingHorizontal: 10,
  paddingVertical: 6,
  borderWidth: 1,
  borderColor: c.borderSubtle,
  borderRadius: 8,
  backgroundColor: c.bgElevated,
});
