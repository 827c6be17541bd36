import { bg } from "./bg";
import { sentence, text } from "./text";
import { themed } from "./themed";
import type { ThemePick } from "./usePick";

const cardShape = (pick: ThemePick) => ({
  borderWidth: 1,
  borderRadius: 11,
  // Nobody would see it on a dark page, and a phone blurs it for each card.
  boxShadow: pick("none", "0px 1px 2px rgba(16,24,40,0.04), 0px 1px 3px rgba(16,24,40,0.06)"),
});

/** What every page is laid out with: margins, headings, the kinds of card and what stands in them. */
export const pageSheets = themed((c, pick) => ({
  content: {
    width: "100%",
    maxWidth: 1800,
    alignSelf: "center",
    gap: 16,
    paddingTop: 15,
    paddingHorizontal: 12,
  },
  pageTitle: { ...text(24, c.textPrimary, "600"), letterSpacing: 0.2 },
  /** What stands beside the page's title: at both ends of a line, where a phone gives it one. */
  besideTitle: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    flexGrow: 1,
    maxWidth: "100%",
    gap: 12,
  },
  /** Sentences that stand by themselves. */
  paragraph: sentence(13, c.textSecondary),
  /** The text of a page that is there to be read. */
  prose: { ...sentence(13, c.textSecondary), lineHeight: 21 },
  card: {
    ...cardShape(pick),
    ...bg(pick("linear-gradient(135deg, #161b22, #13181f)", "none")),
    borderColor: c.cardBorder,
    backgroundColor: pick("transparent", "#ffffff"),
  },
  /** A card in one plain colour. */
  panel: { ...cardShape(pick), borderColor: c.borderSubtle, backgroundColor: c.bgSurface },
  /** A card without a fill: notes, states, entries of a list. */
  outline: { borderWidth: 1, borderColor: c.borderSubtle, borderRadius: 12 },
  cardTitle: { ...text(16, c.textPrimary, "600"), letterSpacing: -0.4 },
  /** Heads an entry or a box in a card. */
  boxTitle: text(14, c.textPrimary, "600"),
  /** Heads a part of a card, like a chart. */
  partTitle: text(12, c.textSecondary, "600"),
  /** Sentences that explain something beside them, and what is wrong. */
  note: sentence(12, c.textSecondary),
  problem: sentence(12, c.loss),
  smallPrint: sentence(11, c.textSecondary),
  /** A line between the parts of a card. */
  rule: { height: 1, backgroundColor: c.borderSubtle },
  sectionTitle: {
    ...text(12, c.textSecondary, "600"),
    letterSpacing: 0.84,
    textTransform: "uppercase",
  },
  tableHead: text(11, c.headText, "500"),
}));
