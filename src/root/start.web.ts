import { siteFetch } from "../platform/siteFetch";

// A browser has every other service of its own.
globalThis.fetch = siteFetch(globalThis.fetch.bind(globalThis));
