const shown = () => location.pathname + location.search + location.hash;
/** Whole, since a path that begins with "//" would name another host. */
const addressOf = (href: string) => location.origin + href;

/** The browser's address bar, so that any link can be typed and every place copied. */
export const addressBar = {
  start: shown,
  push: (href: string) => history.pushState(null, "", addressOf(href)),
  replace: (href: string) => history.replaceState(null, "", addressOf(href)),
  onMoved(listener: (href: string) => void) {
    window.addEventListener("popstate", () => listener(shown()));
  },
};
