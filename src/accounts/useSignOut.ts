import { useState } from "react";
import { restartApp } from "../platform/restart";
import { signOutOfAccount } from "./authClient";
import { leaveAccount } from "./authSession";

/** Signs out and starts the app anew on a page. */
export function useSignOut(page = "/signin") {
  const [state, setState] = useState<"idle" | "busy" | "failed">("idle");

  async function signOut(everywhere = false) {
    setState("busy");
    if (await signOutOfAccount(everywhere)) {
      leaveAccount("signedOut", page);
      restartApp();
    } else {
      setState("failed");
    }
  }

  return { state, signOut };
}
