import { HTTPException } from "hono/http-exception";
import type { ContentfulStatusCode } from "hono/utils/http-status";

/** Ends a request with the bot server's form of an error. */
export function refuse(status: ContentfulStatusCode, code: string, message = code): never {
  const res = Response.json({ error: { code, message } }, { status });
  throw new HTTPException(status, { res });
}
