import { SITE_ORIGIN } from "../site";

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
