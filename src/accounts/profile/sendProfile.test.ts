import { beforeEach, expect, test, vi } from "vitest";
import { testSite } from "../../platform/requests/testSite";
import type { AuthUser } from "../authClient";
import { setAuthSession } from "../authSession";
import { localProfile, saveProfile } from "./profile";
import { reconcileProfile } from "./reconcileProfile";
import { sendProfile } from "./sendProfile";

const ann: AuthUser = {
  id: "usr_ann",
  email: "ann@mail.example",
  displayName: "Ann",
  avatarColor: "gold",
  locale: "en",
  theme: "dark",
  createdAtMs: 1,
};
const SESSION = { ok: true, enabled: true, available: true, signedIn: true };

beforeEach(() => localStorage.clear());

test("the newest of two quick names stays, and what another device has changed as well", async () => {
  setAuthSession({ status: "signedIn", user: ann });
  reconcileProfile(ann);
  let user = { ...ann, avatarColor: "rose" };
  const delays = [50, 0];
  testSite({
    "GET /api/auth/session": () => ({ ...SESSION, user }),
    "PUT /api/auth/profile": async ({ body }: { body: object }) => {
      await new Promise((resolve) => setTimeout(resolve, delays.shift()));
      user = { ...user, ...body };
      return { ok: true, user };
    },
  });

  const save = (displayName: string) => {
    saveProfile({ displayName });
    return sendProfile();
  };
  expect(await Promise.all([save("Lee"), save("Lia")])).toEqual([true, true]);
  expect(user).toMatchObject({ displayName: "Lia", avatarColor: "rose" });
  expect(localProfile.get()).toMatchObject({ displayName: "Lia", avatarColor: "rose" });
});

test("a name counts as saved though the answer to it is lost", async () => {
  setAuthSession({ status: "signedIn", user: ann });
  reconcileProfile(ann);
  let user = ann;
  testSite({
    "GET /api/auth/session": () => ({ ...SESSION, user }),
    "PUT /api/auth/profile": ({ body }: { body: object }) => {
      user = { ...user, ...body };
    },
  });
  for (const displayName of ["Lia", "Ann"]) {
    saveProfile({ displayName });
    expect(await sendProfile()).toBe(true);
    expect(localProfile.get()?.displayName).toBe(displayName);
    expect(user.displayName).toBe(displayName);
  }
});

test("a name sent while somebody else signs in stays out of their account", async () => {
  const bea = { ...ann, id: "usr_bea", displayName: "Bea" };
  let answerAnn = (_: object) => {};
  const site = testSite({
    "GET /api/auth/session": () => new Promise((resolve) => (answerAnn = resolve)),
    "PUT /api/auth/profile": ({ body }: { body: object }) => ({
      ok: true,
      user: { ...bea, ...body },
    }),
  });
  setAuthSession({ status: "signedIn", user: ann });
  reconcileProfile(ann);
  saveProfile({ displayName: "Lee" });
  const sentAnn = sendProfile();
  await vi.waitUntil(() => site.asked.length === 1);

  setAuthSession({ status: "signedOut", google: false });
  setAuthSession({ status: "signedIn", user: bea });
  reconcileProfile(bea);
  saveProfile({ avatarColor: "blue" });
  const sentBea = sendProfile();
  site.answers["GET /api/auth/session"] = { ...SESSION, user: bea };
  answerAnn({ ...SESSION, user: ann });
  expect(await Promise.all([sentAnn, sentBea])).toEqual([true, true]);
  expect(site.asked.filter(({ request }) => request.startsWith("PUT"))).toMatchObject([
    { body: { displayName: "Bea", avatarColor: "blue" } },
  ]);
});
