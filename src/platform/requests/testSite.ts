import { vi } from "vitest";
import { asRecord, type Fields } from "../fields";

export interface AskedRequest {
  /** "METHOD path". */
  request: string;
  body: Fields;
  headers: Headers;
}

/** An answer that never comes. */
export const SILENCE = Symbol("silence");

/**
 * Stands in for the site: answers each "METHOD path", and with "*" whatever has no answer of its
 * own. The rest has no connection. An answer is a reply, its JSON, or a function that gives either.
 */
export function testSite(answers: Record<string, unknown> = {}) {
  const asked: AskedRequest[] = [];
  vi.stubGlobal("fetch", async (path: string, options: RequestInit = {}) => {
    const { method = "GET", body, headers, signal } = options;
    const next: AskedRequest = {
      request: `${method} ${path}`,
      body: asRecord(body && JSON.parse(String(body))) ?? {},
      headers: new Headers(headers),
    };
    asked.push(next);
    let answer = answers[next.request] ?? answers["*"];
    if (answer === SILENCE) {
      return new Promise((_, fail) => signal?.addEventListener("abort", () => fail(signal.reason)));
    }
    if (typeof answer === "function") answer = await answer(next);
    if (answer === undefined) throw new Error("no connection");
    return answer instanceof Response ? answer.clone() : Response.json(answer);
  });
  const requests = () => asked.map(({ request }) => request);
  const timesAsked = (request: string) => requests().filter((each) => each === request).length;
  return { answers, asked, requests, timesAsked };
}

/** The site's way to say no. */
export function refusal(status: number, code: string, message?: string): Response {
  return Response.json({ error: { code, message } }, { status });
}
