import type { DeviceStore } from "../platform/deviceStore";
import { PluralRules } from "./pluralRules";
import { restartApp } from "./restart";
import { router } from "./router";
import { SITE_HOST, SITE_ORIGIN } from "./site";
import { PhoneStorage } from "./storage";

/** What the browser-style services ask of the phone. */
export interface Phone {
  device: DeviceStore;
  isForeground(): boolean;
  onForegroundChange(listener: () => void): void;
  windowWidth(): number;
  getRandomValues(bytes: Uint8Array): Uint8Array;
}

/**
 * The services of a web page, for an app that is written as if it ran in one. Each is installed
 * where the platform has none of its own.
 */
export function installServices(phone: Phone): void {
  const services = {
    window: globalThis,
    Event: PlainEvent,
    localStorage: new PhoneStorage(phone.device),
    sessionStorage: new PhoneStorage(null),
    location: siteLocation,
    document: pageDocument(phone),
    matchMedia: (query: string) => matchWidth(query, phone.windowWidth()),
    BroadcastChannel: SilentChannel,
    crypto: { getRandomValues: phone.getRandomValues },
    ...eventTarget(),
  };
  for (const [name, service] of Object.entries(services)) {
    if (!(name in globalThis)) Object.assign(globalThis, { [name]: service });
  }
  if (!("PluralRules" in Intl)) Object.assign(Intl, { PluralRules });
  phone.onForegroundChange(() => {
    document.dispatchEvent(new Event("visibilitychange"));
    window.dispatchEvent(new Event(phone.isForeground() ? "focus" : "blur"));
  });
  globalThis.fetch = siteFetch(globalThis.fetch);
}

/** Requests to the site's paths go to the site and say where they come from. */
export function siteFetch(send: typeof fetch): typeof fetch {
  return (target, options) => {
    const path = typeof target === "string" ? sitePath(target) : null;
    if (path === null) return send(target, options);
    const url = SITE_ORIGIN + path;
    if (/^\/api\/trade(\/|\?|$)/.test(path)) return send(url, options);
    const headers = new Headers(options?.headers);
    if (!headers.has("origin")) headers.set("Origin", SITE_ORIGIN);
    return send(url, { ...options, headers });
  };
}

function sitePath(target: string): string | null {
  if (target.startsWith(`${SITE_ORIGIN}/`)) return target.slice(SITE_ORIGIN.length);
  return /^\/(?!\/)/.test(target) ? target : null;
}

class PlainEvent {
  constructor(readonly type: string) {}
}

type Listener = (event: { type: string }) => void;

function eventTarget() {
  const listeners = new Map<string, Set<Listener>>();
  return {
    addEventListener(type: string, listener: Listener): void {
      const known = listeners.get(type);
      if (known) known.add(listener);
      else listeners.set(type, new Set([listener]));
    },
    removeEventListener(type: string, listener: Listener): void {
      listeners.get(type)?.delete(listener);
    },
    dispatchEvent(event: { type: string }): boolean {
      for (const listener of [...(listeners.get(event.type) ?? [])]) listener(event);
      return true;
    },
  };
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

function pageDocument(phone: Phone) {
  return {
    ...eventTarget(),
    get visibilityState() {
      return phone.isForeground() ? "visible" : "hidden";
    },
    get hidden() {
      return !phone.isForeground();
    },
    documentElement: {
      dataset: {},
      style: {},
      classList: classNames(["dark"]),
      lang: "en",
      scrollTop: 0,
    },
    body: {
      classList: { add() {}, remove() {}, toggle() {}, contains: () => false },
      style: {},
    },
    activeElement: null,
    title: "Halvoquin",
    cookie: "",
    getElementById: () => null,
    querySelector: () => null,
    querySelectorAll: () => [],
  };
}

function classNames(initial: string[]) {
  const names = new Set(initial);
  return {
    add: (name: string) => void names.add(name),
    remove: (name: string) => void names.delete(name),
    contains: (name: string) => names.has(name),
    toggle(name: string, force = !names.has(name)): boolean {
      if (force) names.add(name);
      else names.delete(name);
      return force;
    },
  };
}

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
