import { useState } from "react";
import { restartApp } from "../platform/restart";
import { useOneAtATime } from "../platform/useOneAtATime";
import { signOutOfAccount } from "./authClient";
import { leaveAccount } from "./authSession";

/** Signs out and starts the app anew on a page. */
export function useSignOut(page = "/signin") {
  const { busy, run } = useOneAtATime();
  const [failed, setFailed] = useState(false);

  async function signOut(everywhere = false) {
    const isSignedOut = await run(() => signOutOfAccount(everywhere));
    if (isSignedOut) {
      leaveAccount("signedOut", page);
      restartApp();
    } else {
      setFailed(isSignedOut === false);
    }
  }

  return { state: busy ? "busy" : failed ? "failed" : "idle", signOut } as const;
}
