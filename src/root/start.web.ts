import { siteFetch } from "../platform/siteFetch";

// A browser has every other service of its own.
globalThis.fetch = siteFetch(globalThis.fetch.bind(globalThis));

// The toolkit leaves the Enter key on a link to the browser, which knows only links with an address.
document.addEventListener(
  "keydown",
  ({ key, repeat, target }) => {
    const isLink = target instanceof HTMLElement && target.role === "link";
    if (isLink && key === "Enter" && !repeat) target.click();
  },
  true,
);
