import { expect, test } from "vitest";
import { testSite } from "../../platform/testSite";
import type { AuthUser } from "../authClient";
import { setAuthSession } from "../authSession";
import { localProfile, saveProfile } from "./profile";
import { reconcileProfile } from "./reconcileProfile";
import { sendProfile } from "./sendProfile";

test("the newest of two quick names stays, and what another device has changed as well", async () => {
  const ann: AuthUser = {
    id: "usr_ann",
    email: "ann@mail.example",
    displayName: "Ann",
    avatarColor: "gold",
    locale: "en",
    theme: "dark",
    createdAtMs: 1,
  };
  setAuthSession({ status: "signedIn", user: ann });
  reconcileProfile(ann);
  let user = { ...ann, avatarColor: "rose" };
  const delays = [50, 0];
  const session = { ok: true, enabled: true, available: true, signedIn: true };
  testSite({
    "GET /api/auth/session": () => ({ ...session, user }),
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
