const shown = () => location.pathname + location.search + location.hash;

/** The browser's address bar, so that any link can be typed and every place copied. */
export const addressBar = {
  start: shown,
  push: (href: string) => history.pushState(null, "", href),
  replace: (href: string) => history.replaceState(null, "", href),
  onMoved(listener: (href: string) => void) {
    window.addEventListener("popstate", () => listener(shown()));
  },
};
