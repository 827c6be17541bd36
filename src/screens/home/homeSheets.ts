import { text, themed } from "../../ui";

/** The texts that recur on the page. */
export const homeSheets = themed((c) => ({
  /** Of a card, or of a part without one. */
  title: { ...text(15, c.ink, "600"), flexShrink: 1 },
  paragraph: { ...text(11, c.textSecondary), lineHeight: 17 },
  /** Where figures come from, and what they leave out. */
  smallPrint: { ...text(10, c.textSecondary), lineHeight: 16 },
  warning: { color: c.red },
}));
