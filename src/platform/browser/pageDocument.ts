import { eventTarget } from "./eventTarget";

/** The document of a page that is seen while the app is in the foreground, with nothing in it. */
export function pageDocument(isForeground: () => boolean) {
  return {
    ...eventTarget(),
    get visibilityState() {
      return isForeground() ? "visible" : "hidden";
    },
    get hidden() {
      return !isForeground();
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
