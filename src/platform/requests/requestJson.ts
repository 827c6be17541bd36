/** A slow line takes long, but a phone's network layer would wait for ever. */
const TIMEOUT_MS = 20_000;

export interface JsonRequest {
  method?: "GET" | "POST" | "PUT" | "DELETE";
  body?: unknown;
  headers?: Record<string, string>;
  credentials?: RequestCredentials;
  signal?: AbortSignal;
  timeoutMs?: number;
  fetchImpl?: typeof fetch;
}

export interface JsonReply {
  /** The HTTP status, or 0 when no answer came. */
  status: number;
  /** A 2xx status. */
  ok: boolean;
  /** The parsed body; undefined when there is none or it isn't JSON. */
  body: unknown;
  headers: Headers | null;
  /** Why no answer came: "timeout", or what the platform said. Null with an answer. */
  failure: string | null;
}

/** The site didn't say: it was out of reach, in trouble or asked too often. Asked later, it may. */
export function isLost({ status, body }: JsonReply): boolean {
  return body === undefined || status === 429 || status >= 500;
}

/** One uncached request to the site. Every failure is a reply; it never throws. */
export async function requestJson(path: string, request: JsonRequest = {}): Promise<JsonReply> {
  const { method = "GET", body, headers, credentials, signal, timeoutMs = TIMEOUT_MS } = request;
  const send = request.fetchImpl ?? fetch;
  const controller = new AbortController();
  const abort = () => controller.abort();
  let timedOut = false;
  const timer = setTimeout(() => {
    timedOut = true;
    abort();
  }, timeoutMs);
  if (signal?.aborted) abort();
  signal?.addEventListener("abort", abort);
  try {
    const response = await send(path, {
      method,
      cache: "no-store",
      headers: {
        accept: "application/json",
        // The phone's network layer knows the header only.
        "cache-control": "no-store",
        ...(body === undefined ? {} : { "content-type": "application/json" }),
        ...headers,
      },
      signal: controller.signal,
      ...(credentials && { credentials }),
      ...(body !== undefined && { body: JSON.stringify(body) }),
    });
    const text = await response.text();
    // A phone hands over what had come of a body when it was broken off.
    if (controller.signal.aborted) throw new Error("aborted");
    return {
      status: response.status,
      ok: response.ok,
      body: parseJson(text),
      headers: response.headers,
      failure: null,
    };
  } catch (error) {
    const said = error instanceof Error ? error.message : String(error);
    return {
      status: 0,
      ok: false,
      body: undefined,
      headers: null,
      failure: timedOut ? "timeout" : said || "fetch_failed",
    };
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener("abort", abort);
  }
}

/** The value of a JSON text; undefined when it isn't one. */
export function parseJson(text: string | null | undefined): unknown {
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
