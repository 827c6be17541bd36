import { beforeEach, expect, test, vi } from "vitest";
import { raiseAppEvent } from "../../platform/appEvents";
import { ACCOUNT_LEFT_EVENT } from "../../platform/requests/ownerFetch";
import { testSite } from "../../platform/requests/testSite";
import { followUser, isUnderWay, readBrowserMove, refreshBrowserMove } from "./useBrowserMove";

const MOVE = "GET /api/auth/move";
const settled = () => vi.waitFor(() => expect(readBrowserMove().status).not.toBe("loading"));

beforeEach(() => followUser(null));

test("only a first failure shows, and looking again asks again", async () => {
  const { answers } = testSite();
  followUser("usr_ann");
  await settled();
  expect(readBrowserMove()).toEqual({ status: "failed" });
  answers[MOVE] = { ok: true, browser: {}, open: false };
  followUser("usr_ann");
  await settled();
  expect(readBrowserMove()).toMatchObject({ status: "ready", open: null });
  delete answers[MOVE];
  await refreshBrowserMove();
  expect(readBrowserMove().status).toBe("ready");
});

test("a user who left and came back is asked about anew", async () => {
  testSite({ [MOVE]: { ok: true, browser: null } });
  followUser("usr_ann");
  await settled();
  followUser("usr_ann");
  expect(readBrowserMove().status).toBe("ready");
  raiseAppEvent(ACCOUNT_LEFT_EVENT);
  followUser("usr_ann");
  expect(readBrowserMove().status).toBe("loading");
});

test("an answer for the user before is dropped", async () => {
  testSite({ [MOVE]: { ok: true, browser: {} } });
  followUser("usr_ann");
  followUser(null);
  await new Promise((resolve) => setTimeout(resolve));
  expect(readBrowserMove()).toEqual({ status: "none" });
});

test("the site is asked again while it stops bots or moves data", () => {
  const bot = { id: "1", name: "Gold", mode: "auto", status: "stopping" } as const;
  const open = {
    fromThisBrowser: true,
    error: null,
    moved: false,
    busy: false,
    activeOnAccounts: [],
  };
  const ready = { status: "ready", browser: null, open } as const;
  expect(isUnderWay(ready)).toBe(false);
  expect(isUnderWay({ ...ready, open: { ...open, busy: true } })).toBe(true);
  expect(isUnderWay({ ...ready, open: { ...open, activeOnAccounts: [bot] } })).toBe(true);
});
