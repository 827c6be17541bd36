import { createTranslator } from "use-intl";
import { catalogOf, type Locale, type Translate } from "./catalogs";

/** The app's texts, for a test of what is written with them. */
export function textsIn(locale: Locale): Translate {
  return createTranslator({ locale, messages: catalogOf(locale) });
}
