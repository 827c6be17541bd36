import { siteFetch } from "../platform/requests/siteFetch";

// A browser has every other service of its own.
globalThis.fetch = siteFetch(globalThis.fetch.bind(globalThis));

/** The toolkit knows only the keys of buttons. */
const KEY_FOR: Record<string, string> = { link: "Enter", checkbox: " ", radio: " ", tab: " " };

document.addEventListener(
  "keydown",
  (event) => {
    const { key, repeat, target } = event;
    if (!(target instanceof HTMLElement) || KEY_FOR[target.role ?? ""] !== key) return;
    event.preventDefault();
    if (!repeat) target.click();
  },
  true,
);
