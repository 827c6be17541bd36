import { useState } from "react";
import { useOneAtATime } from "../platform/requests/useOneAtATime";
import { restartApp } from "../platform/restart";
import { signOutOfAccount } from "./authClient";
import { leaveAccount, readUserId } from "./authSession";

/** Signs out and starts the app anew on a page. */
export function useSignOut(page = "/signin") {
  const { busy, run } = useOneAtATime();
  const [failed, setFailed] = useState(false);

  async function signOut(everywhere = false) {
    const userId = readUserId();
    const isSignedOut = await run(() => signOutOfAccount(everywhere));
    // Another press was quicker, and somebody else may be signing in by now.
    if (isSignedOut && readUserId() !== userId) return;
    if (isSignedOut) {
      leaveAccount("signedOut", page);
      restartApp();
    } else {
      setFailed(isSignedOut === false);
    }
  }

  return { state: busy ? "busy" : failed ? "failed" : "idle", signOut } as const;
}
