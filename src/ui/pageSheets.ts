import { bg } from "./bg";
import { F } from "./fonts";
import { eachTheme } from "./themed";

const FLAT_SHADOW = "0px 1px 2px rgba(16,24,40,0.04), 0px 1px 3px rgba(16,24,40,0.06)";

/** What every page is laid out with: margins, heading and the two kinds of card. */
export const pageSheets = eachTheme((c, pick) => ({
  workspaceMain: {
    width: "100%",
    maxWidth: 1800,
    alignSelf: "center",
    paddingTop: 15,
    paddingBottom: 84,
    paddingHorizontal: 12,
  },
  pageTitle: {
    color: c.textPrimary,
    fontFamily: F.proto,
    fontSize: 24,
    fontWeight: "600",
    letterSpacing: 0.2,
  },
  pageSubtitle: {
    color: c.textSecondary,
    fontFamily: F.proto,
    fontSize: 13,
    fontWeight: "400",
    lineHeight: 19.5,
  },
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
}));
