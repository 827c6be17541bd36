import { randomUUID } from "node:crypto";
import type { Context, MiddlewareHandler } from "hono";
import { getCookie, setCookie } from "hono/cookie";
import { BROWSER_OWNER, OWNER_CHANGED, OWNER_HEADER } from "../src/platform/requests/ownerFetch";

const COOKIE = "hq_visitor";

/** A device that uses the site, known by its cookie. */
interface Visitor {
  key: string;
  /** The signed-in user, or null. */
  userId: string | null;
}

/** Whom the records of a request belong to. */
export const ownerOf = (visitor: Visitor): string => visitor.userId ?? visitor.key;

export class Visitors {
  private readonly known = new Map<string, Visitor>();

  /** The visitor behind a request; a new one gets a cookie. */
  of(c: Context): Visitor {
    // A new visitor's first request is asked about more than once, and brought no cookie.
    const known: Visitor | undefined = this.known.get(getCookie(c, COOKIE) ?? "") ?? c.get(COOKIE);
    if (known) return known;
    const visitor: Visitor = { key: randomUUID(), userId: null };
    this.known.set(visitor.key, visitor);
    c.set(COOKIE, visitor);
    setCookie(c, COOKIE, visitor.key, { path: "/", httpOnly: true, sameSite: "Lax" });
    return visitor;
  }

  all(): Iterable<Visitor> {
    return this.known.values();
  }
}

/** Refuses a request that was made for somebody other than the current owner. */
export function ownerCheck(visitors: Visitors): MiddlewareHandler {
  return async (c, next) => {
    const owner = c.req.header(OWNER_HEADER);
    if (owner !== undefined && owner !== (visitors.of(c).userId ?? BROWSER_OWNER)) {
      return c.json({ ok: false, error: { code: OWNER_CHANGED } }, 409);
    }
    return next();
  };
}
