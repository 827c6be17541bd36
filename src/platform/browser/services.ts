import { siteFetch } from "../requests/siteFetch";
import { type SiteNote, withCookie } from "../requests/withCookie";
import { restartApp } from "../restart";
import { router } from "../router/router";
import { SITE_HOST, SITE_ORIGIN } from "../site";
import type { DeviceStore } from "../stores/deviceStore";
import { eventTarget } from "./eventTarget";
import { formatsInChinese } from "./formatsInChinese";
import { pageDocument } from "./pageDocument";
import { PluralRules } from "./pluralRules";
import { PhoneStorage } from "./storage";

/** What the browser-style services ask of the phone. */
export interface Phone {
  device: DeviceStore;
  isForeground(): boolean;
  onForegroundChange(listener: () => void): void;
  windowWidth(): number;
  getRandomValues(bytes: Uint8Array): Uint8Array;
  siteNote: SiteNote;
}

/**
 * The services of a web page, for an app that is written as if it ran in one. Each is installed
 * where the platform has none of its own.
 */
export function installServices(phone: Phone): void {
  const stored = new PhoneStorage(phone.device);
  const services = {
    window: globalThis,
    localStorage: stored,
    sessionStorage: new PhoneStorage(null),
    location: siteLocation,
    document: pageDocument(phone.isForeground),
    matchMedia: (query: string) => matchWidth(query, phone.windowWidth()),
    BroadcastChannel: SilentChannel,
    crypto: { getRandomValues: phone.getRandomValues },
    ...eventTarget(),
  };
  for (const [name, service] of Object.entries(services)) {
    if (!(name in globalThis)) Object.assign(globalThis, { [name]: service });
  }
  if (!("PluralRules" in Intl)) Object.assign(Intl, { PluralRules });
  Object.assign(Intl, {
    DateTimeFormat: formatsInChinese(Intl.DateTimeFormat),
    NumberFormat: formatsInChinese(Intl.NumberFormat),
  });
  let wasForeground = phone.isForeground();
  phone.onForegroundChange(() => {
    const isForeground = phone.isForeground();
    // A phone tells of the foreground once more after the start, and a return asks for everything anew.
    if (isForeground && wasForeground) return;
    wasForeground = isForeground;
    document.dispatchEvent(new Event("visibilitychange"));
    window.dispatchEvent(new Event(isForeground ? "focus" : "blur"));
    stored.flush();
  });
  globalThis.fetch = withCookie(siteFetch(globalThis.fetch), phone.siteNote);
}

const siteLocation = {
  origin: SITE_ORIGIN,
  protocol: "https:",
  host: SITE_HOST,
  hostname: SITE_HOST,
  port: "",
  get pathname() {
    return router.place.pathname;
  },
  get search() {
    return router.place.search;
  },
  get hash() {
    return router.place.hash;
  },
  get href() {
    return SITE_ORIGIN + this.pathname + this.search + this.hash;
  },
  assign: (href: string) => router.push(href),
  replace: (href: string) => router.replace(href),
  reload: restartApp,
};

function matchWidth(media: string, width: number) {
  const bound = (name: string) => {
    const px = new RegExp(`${name}-width:\\s*([\\d.]+)px`).exec(media)?.[1];
    return px === undefined ? null : Number(px);
  };
  const min = bound("min");
  const max = bound("max");
  return {
    media,
    matches: (min ?? max) !== null && width >= (min ?? 0) && width <= (max ?? Infinity),
    addEventListener() {},
    removeEventListener() {},
    addListener() {},
    removeListener() {},
  };
}

/** There is only one page on a phone, so nobody else listens. */
class SilentChannel {
  onmessage = null;
  constructor(readonly name: string) {}
  postMessage() {}
  close() {}
  addEventListener() {}
  removeEventListener() {}
}
