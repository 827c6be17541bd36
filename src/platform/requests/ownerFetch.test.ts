import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { onRestart } from "../restart";
import {
  OWNER_HEADER,
  ownerFetch,
  readPageOwner,
  setPageOwner,
  whileOwnerChanges,
} from "./ownerFetch";
import { refusal, testSite } from "./testSite";

const restart = vi.fn();
onRestart(restart);

beforeEach(() => {
  vi.useFakeTimers();
  restart.mockClear();
  sessionStorage.clear();
});
afterEach(() => vi.useRealTimers());

function site(answer: Response | (() => Promise<Response>)) {
  const { asked } = testSite({ "GET /api/bots": answer });
  return { sent: () => asked.map(({ headers }) => headers.get(OWNER_HEADER)), asked };
}

test("names the owner beside the caller's headers, and none while it isn't known", async () => {
  const { sent, asked } = site(refusal(409, "owner_changed"));
  setPageOwner(null);
  await ownerFetch("/api/bots");
  expect(restart).not.toHaveBeenCalled();
  setPageOwner("usr_ann");
  await ownerFetch("/api/bots", { headers: [["accept", "text/plain"]] });
  expect(sent()).toEqual([null, "usr_ann"]);
  expect(asked[1]?.headers.get("accept")).toBe("text/plain");
});

test("a changed owner restarts the app, at most once in 20 seconds", async () => {
  for (const body of [{ error: "owner_changed" }, { error: { code: "owner_changed" } }]) {
    site(Response.json(body, { status: 409 }));
    setPageOwner("usr_ann");
    const reply = await ownerFetch("/api/bots");
    expect(await reply.json()).toEqual(body);
    expect(readPageOwner()).toBe("stale");
  }
  expect(restart).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(20_001);
  await ownerFetch("/api/bots");
  expect(restart).toHaveBeenCalledTimes(2);
  vi.setSystemTime(0);
  await ownerFetch("/api/bots");
  expect(restart).toHaveBeenCalledTimes(3);
});

test.each([
  ["another refusal", refusal(409, "active_bots")],
  ["another status", refusal(400, "owner_changed")],
  ["no JSON", new Response("<html>", { status: 409 })],
])("%s restarts nothing", async (_, answer) => {
  site(answer);
  setPageOwner("usr_ann");
  await ownerFetch("/api/bots");
  expect(readPageOwner()).toBe("usr_ann");
  expect(restart).not.toHaveBeenCalled();
});

test("a refusal that was meant for an earlier owner is ignored", async () => {
  site(async () => {
    setPageOwner("usr_bea");
    return refusal(409, "owner_changed");
  });
  setPageOwner("usr_ann");
  await ownerFetch("/api/bots");
  expect(readPageOwner()).toBe("usr_bea");
  expect(restart).not.toHaveBeenCalled();
});

test("a call that changes the owner leaves it unknown when it succeeds", async () => {
  const { sent } = site(Response.json({}));
  const change = (status: number, meanwhile = () => {}) =>
    whileOwnerChanges(
      async () => {
        await ownerFetch("/api/bots");
        meanwhile();
        return status;
      },
      (result) => result < 300,
    );
  setPageOwner("browser");
  await change(401);
  expect(readPageOwner()).toBe("browser");
  await change(200, () => setPageOwner("usr_ann"));
  expect(readPageOwner()).toBe("usr_ann");
  await change(200);
  expect(readPageOwner()).toBeNull();
  expect(sent()).toEqual([null, null, null]);
});
