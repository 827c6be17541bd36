import type { MessageKeys, NestedKeyOf, useTranslations } from "use-intl";
import en from "./en.json";
import zh from "./zh-CN.json";

export type Locale = "en" | "zh-CN";

/** Both catalogs have the same keys, so the English one gives them their type. */
export type MessageCatalog = typeof en;

/** The dotted key of one text. */
export type TextKey = MessageKeys<MessageCatalog, NestedKeyOf<MessageCatalog>>;

/** Gives a text of the current language. */
export type Translate = ReturnType<typeof useTranslations<never>>;

declare module "use-intl" {
  interface AppConfig {
    Locale: Locale;
    Messages: MessageCatalog;
  }
}

export const catalogOf = (locale: Locale): MessageCatalog => (locale === "zh-CN" ? zh : en);
