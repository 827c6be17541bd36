import { expect, test } from "vitest";
import { testSite } from "../../platform/testSite";
import type { AuthUser } from "../authClient";
import { setAuthSession } from "../authSession";
import { localProfile } from "./profile";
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
  let user = { ...ann, avatarColor: "rose" };
  const delays = [50, 0];
  testSite({
    "GET /api/auth/session": () => ({
      ok: true,
      enabled: true,
      available: true,
      signedIn: true,
      user,
    }),
    "PUT /api/auth/profile": async ({ body }: { body: object }) => {
      await new Promise((resolve) => setTimeout(resolve, delays.shift()));
      user = { ...user, ...body };
      return { ok: true, user };
    },
  });

  const sent = [
    sendProfile({ ...ann, displayName: "Lee" }, ann),
    sendProfile({ ...ann, displayName: "Lia" }, { ...ann, displayName: "Lee" }),
  ];
  expect(await Promise.all(sent)).toEqual([true, true]);
  expect(user).toMatchObject({ displayName: "Lia", avatarColor: "rose" });
  expect(localProfile.get()).toMatchObject({ displayName: "Lia", avatarColor: "rose" });
});
