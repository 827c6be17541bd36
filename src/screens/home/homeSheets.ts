import { sentence, text, themed } from "../../ui";

/** The texts that recur on the page. */
export const homeSheets = themed((c) => ({
  /** Of a card, or of a part without one. */
  title: { ...text(15, c.ink, "600"), flexShrink: 1 },
  paragraph: sentence(11, c.textSecondary),
  /** Where figures come from, and what they leave out. */
  smallPrint: sentence(10, c.textSecondary),
  warning: { color: c.red },
}));
