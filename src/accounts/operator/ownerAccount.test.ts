import { expect, test } from "vitest";
import { testSite } from "../../platform/requests/testSite";
import { fetchOwnerAccount, type OwnerAccount, ownerError } from "./ownerAccount";

const { signal } = new AbortController();

/** The site's answers, each of the three parts with nothing in it unless given. */
const answers = (parts: Record<string, unknown> = {}, session: unknown = { authenticated: 1 }) => {
  const all = { session, snapshot: {}, positions: {}, history: {}, ...parts };
  return Object.fromEntries(
    Object.entries(all).map(([part, answer]) => [`GET /api/account/${part}`, answer]),
  );
};

test.each<[unknown, OwnerAccount | null]>([
  [{ authConfigured: true }, { status: "locked", isSetUp: true }],
  [
    { authenticated: false, authConfigured: false },
    { status: "locked", isSetUp: false },
  ],
  [Response.json({ ok: false }, { status: 503 }), null],
  [Response.json({ ok: false }, { status: 429 }), null],
  [new Response("<html>", { status: 404 }), { status: "locked", isSetUp: true }],
  [() => undefined, null],
])("a session that answers %j", async (session, expected) => {
  const site = testSite(answers({}, session));
  expect(await fetchOwnerAccount(signal)).toEqual(expected);
  expect(site.asked).toHaveLength(1);
});

test("one part without a right answer leaves the others", async () => {
  testSite(
    answers({
      snapshot: {
        account: { balance: "12", currency: "" },
        equity: { basis: { of: "balance" } },
        counts: null,
        readOnly: 0,
      },
      positions: new Response("", { status: 503 }),
      history: { ok: false, error: "broker_down" },
    }),
  );
  const account = await fetchOwnerAccount(signal);
  if (account?.status !== "open") throw new Error("It is open.");
  expect(account.snapshot).toMatchObject({
    ok: true,
    data: {
      account: { balance: null, currency: null },
      equity: { basis: null },
      readOnly: true,
    },
  });
  expect(account.positions).toEqual({ ok: false, error: "http_503" });
  expect(account.history).toEqual({ ok: false, error: "broker_down" });
  expect(ownerError(account)).toBe("http_503");
});

test("a session that ends meanwhile locks everything", async () => {
  testSite(answers({ history: new Response("{}", { status: 401 }) }));
  expect(await fetchOwnerAccount(signal)).toEqual({ status: "locked", isSetUp: true });
});

test("questions that a left page has interrupted say nothing", async () => {
  const page = new AbortController();
  testSite(answers({ history: () => page.abort() }));
  expect(await fetchOwnerAccount(page.signal)).toBeNull();
});
