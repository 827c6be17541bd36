import type { AppLink } from "../../platform/appLink";
import { asOneOf } from "../../platform/fields";
import { withQuery } from "../../platform/router/linkQuery";
import type { LinkedPage } from "../../platform/router/useLinkedQuery";

export const ACCOUNT_TABS = ["overview", "positions", "history", "settings"] as const;
export type AccountTab = (typeof ACCOUNT_TABS)[number];

/** The site operator's MT4 account, or the simulated bots of this device. */
export type AccountBook = "mt4" | "sim";

/** The page's link leaves out what is usual. */
export const ACCOUNT_LINK: LinkedPage<{ tab: AccountTab; book: AccountBook }> = {
  read: (query) => ({
    tab: parseAccountTab(query.get("tab")),
    book: parseAccountBook(query.get("book")),
  }),
  write: ({ tab, book }) => writeAccountHref(tab, book),
};

function parseAccountTab(value: string | null): AccountTab {
  return asOneOf(value, ACCOUNT_TABS) ?? "overview";
}

function parseAccountBook(value: string | null): AccountBook {
  return value === "sim" ? value : "mt4";
}

export function writeAccountHref(tab: AccountTab, book: AccountBook): AppLink {
  return withQuery("/account", {
    tab: tab === "overview" ? null : tab,
    book: book === "mt4" ? null : book,
  });
}
