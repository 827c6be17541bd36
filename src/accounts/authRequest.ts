import { asRecord, type Fields } from "../platform/fields";
import {
  BROWSER_OWNER,
  OWNER_HEADER,
  readPageOwner,
  whileOwnerChanges,
} from "../platform/ownerFetch";
import { type JsonRequest, requestJson } from "../platform/requestJson";

export const READ_TIMEOUT_MS = 20_000;
/** Some changes wait until an e-mail has gone out. */
const CHANGE_TIMEOUT_MS = 60_000;

/** An answer of the account service. */
export interface AuthReply {
  /** 0 when no answer came. */
  status: number;
  data: Fields;
}

async function send(path: string, request: JsonRequest): Promise<AuthReply> {
  const owner = readPageOwner();
  const { status, body } = await requestJson(`/api/auth/${path}`, {
    timeoutMs: request.method === undefined ? READ_TIMEOUT_MS : CHANGE_TIMEOUT_MS,
    ...request,
    headers: owner === null || owner === BROWSER_OWNER ? {} : { [OWNER_HEADER]: owner },
    credentials: "same-origin",
  });
  return { status, data: asRecord(body) ?? {} };
}

export const get = (path: string) => send(path, {});
export const post = (path: string, body: object) => send(path, { method: "POST", body });
export const put = (path: string, body: object) => send(path, { method: "PUT", body });

/** A POST after which somebody else may be signed in. */
export function postChangingOwner(
  path: string,
  body: object,
  timeoutMs = CHANGE_TIMEOUT_MS,
): Promise<AuthReply> {
  return whileOwnerChanges(
    () => send(path, { method: "POST", body, timeoutMs }),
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
