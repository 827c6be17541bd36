import { createTranslator } from "use-intl";
import { afterEach, expect, test } from "vitest";
import { catalogOf } from "../../messages/catalogs";
import { PluralRules } from "./pluralRules";

const own = Intl.PluralRules;

afterEach(() => {
  Object.assign(Intl, { PluralRules: own });
});

test.each(["en", "zh-CN"] as const)("texts in %s count as with the platform's rules", (locale) => {
  const texts = () => {
    const t = createTranslator({ locale, messages: catalogOf(locale) });
    return [0, 1, 2, 21].map((count) => t("bots.move.done", { count }));
  };
  const expected = texts();
  Object.assign(Intl, { PluralRules });
  expect(texts()).toEqual(expected);
});
