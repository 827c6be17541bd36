import { asRecord, asText, type Fields } from "../platform/fields";
import {
  BROWSER_OWNER,
  OWNER_HEADER,
  readPageOwner,
  whileOwnerChanges,
} from "../platform/requests/ownerFetch";
import { type JsonRequest, requestJson } from "../platform/requests/requestJson";

export const READ_TIMEOUT_MS = 20_000;
/** Some changes wait until an e-mail has gone out. */
const CHANGE_TIMEOUT_MS = 60_000;

// What became of a change whose answer was lost is asked for some ten seconds.
const TRIES = 5;
const TRY_TIMEOUT_MS = 5000;
const PAUSE_MS = 2500;

/** An answer of the account service. */
export interface AuthReply {
  /** 0 when no answer came. */
  status: number;
  data: Fields;
}

async function call(path: string, request: JsonRequest): Promise<AuthReply> {
  const owner = readPageOwner();
  const { status, body } = await requestJson(`/api/auth/${path}`, {
    timeoutMs: request.method === undefined ? READ_TIMEOUT_MS : CHANGE_TIMEOUT_MS,
    ...request,
    headers: owner === null || owner === BROWSER_OWNER ? {} : { [OWNER_HEADER]: owner },
    credentials: "same-origin",
  });
  return { status, data: asRecord(body) ?? {} };
}

export const get = (path: string) => call(path, {});

/**
 * A question that a lost answer raised: the line that lost it may be down a little longer. Tries are
 * counted, not timed, so that an app which was away meanwhile goes on asking when it returns.
 */
export async function getPatiently(path: string): Promise<AuthReply> {
  const owner = readPageOwner();
  for (let tries = 1; ; tries += 1) {
    const reply = await call(path, { timeoutMs: TRY_TIMEOUT_MS });
    // What is said about somebody else answers nothing.
    if (readPageOwner() !== owner) return { status: 0, data: {} };
    if (isAnswer(reply) || tries === TRIES) return reply;
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
}

/** A site that is busy or in trouble, or another one in its place, has answered nothing. */
function isAnswer({ status, data }: AuthReply): boolean {
  return status < 500 && status !== 429 && (data.ok === true || asText(data.error) !== null);
}

export const post = (path: string, body: object) => call(path, { method: "POST", body });
export const put = (path: string, body: object) => call(path, { method: "PUT", body });

/** A POST after which somebody else may be signed in. */
export function ownerChangingCall(
  path: string,
  body: object,
  timeoutMs = CHANGE_TIMEOUT_MS,
): Promise<AuthReply> {
  return whileOwnerChanges(
    () => call(path, { method: "POST", body, timeoutMs }),
    ({ status }) => status >= 200 && status < 300,
  );
}

export function succeeded(reply: AuthReply, status = 200): boolean {
  return reply.status === status && reply.data.ok === true;
}

/** Reads a number that may come as a text. */
export function seconds(value: unknown, fallback: number): number {
  const number = Number(value);
  return Number.isFinite(number) ? number : fallback;
}

export function count(value: unknown): number {
  return Number(value) || 0;
}

/** An answer that says for how long an e-mailed code works. */
export function codeSent({ data }: AuthReply) {
  return { kind: "sent", expiresInSec: seconds(data.expiresInSec, 1800) } as const;
}
