import { bg } from "./bg";
import { text } from "./text";
import { themed } from "./themed";

const FLAT_SHADOW = "0px 1px 2px rgba(16,24,40,0.04), 0px 1px 3px rgba(16,24,40,0.06)";

/** What every page is laid out with: margins, headings and the kinds of card. */
export const pageSheets = themed((c, pick) => ({
  workspaceMain: {
    width: "100%",
    maxWidth: 1800,
    alignSelf: "center",
    paddingTop: 15,
    paddingBottom: 84,
    paddingHorizontal: 12,
  },
  pageTitle: { ...text(24, c.textPrimary, "600"), letterSpacing: 0.2 },
  pageSubtitle: { ...text(13, c.textSecondary), lineHeight: 19.5 },
  card: {
    ...bg(pick("linear-gradient(135deg, #161b22, #13181f)", "none")),
    backgroundColor: pick("transparent", "#ffffff"),
    borderWidth: 1,
    borderColor: c.cardBorder,
    borderRadius: 11,
    boxShadow: FLAT_SHADOW,
  },
  panel: {
    backgroundColor: c.bgSurface,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 8,
    boxShadow: FLAT_SHADOW,
  },
  /** A card without a fill: notes, states, entries of a list. */
  outline: { borderWidth: 1, borderColor: c.borderSubtle, borderRadius: 12 },
  cardTitle: { ...text(16, c.textPrimary, "600"), letterSpacing: -0.4 },
  /** Sentences that explain something, and what is wrong. */
  note: { ...text(12, c.textSecondary), lineHeight: 18 },
  problem: { ...text(12, c.loss), lineHeight: 18 },
  sectionTitle: {
    ...text(12, c.textSecondary, "600"),
    letterSpacing: 0.84,
    textTransform: "uppercase",
  },
  tableHead: text(11, c.headText, "500"),
}));
