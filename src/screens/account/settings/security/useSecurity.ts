import { useEffect, useReducer, useState } from "react";
import { fetchSecurityState, type SecurityState } from "../../../../accounts/authClient";
import {
  type AuthFailure,
  type FormProblem,
  refusedProblem,
} from "../../../../accounts/forms/problems";

export type Refused = (failure: AuthFailure) => FormProblem;

/** How the signed-in account is secured, as the site said last. */
export function useSecurity() {
  const [security, setSecurity] = useState<SecurityState | "loading" | "failed">("loading");
  const [reads, readAgain] = useReducer((count: number) => count + 1, 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each read asks anew
  useEffect(() => {
    let outdated = false;
    fetchSecurityState().then((now) => {
      if (!outdated) setSecurity(now ?? "failed");
    });
    return () => {
      outdated = true;
    };
  }, [reads]);

  /** Takes what a change came to, so that nothing older is said until the site has answered. */
  function changed(change: Partial<SecurityState> = {}) {
    setSecurity((known) => (typeof known === "object" ? { ...known, ...change } : known));
    readAgain();
  }

  /** What to say about a refusal. Some tell that the authenticator was turned on or off elsewhere. */
  const refused: Refused = (failure) => {
    if (failure.kind === "second_factor_needed") changed({ authenticator: true });
    if (failure.kind === "authenticator_off") changed({ authenticator: false });
    // Nobody was asked for an address, as the common text has it.
    if (failure.kind === "wrong_credentials") return { key: "account.deleteAccount.errorPassword" };
    return refusedProblem(failure);
  };

  return { security, changed, refused };
}
