import { HTTPException } from "hono/http-exception";
import type { ContentfulStatusCode } from "hono/utils/http-status";

/** Ends a request with an error code. */
export function refuse(status: ContentfulStatusCode, error: string, details: object = {}): never {
  const res = Response.json({ ok: false, error, ...details }, { status });
  throw new HTTPException(status, { res });
}
