import { useState } from "react";
import {
  type AuthFailure,
  type FormProblem,
  refusedProblem,
} from "../../../../accounts/forms/problems";
import { isInDoubt } from "../../../../accounts/refusals";
import { fetchSecurityState, type SecurityState } from "../../../../accounts/securityClient";
import type { TextKey } from "../../../../messages/catalogs";
import { useAnswer } from "../../../../platform/requests/useAnswer";

/** `inDoubt` is said where a lost answer leaves it open whether the change was made. */
export type Refused = (failure: AuthFailure, inDoubt?: TextKey) => FormProblem;

/** Each reading has a number, since only a new question is asked at once. */
const ask = (_reading: string) => fetchSecurityState();

export interface Security {
  /** How the signed-in account is secured, as the site said last. */
  security: SecurityState | "loading" | "failed";
  /** Takes what a change came to, and asks the site anew. */
  changed(change?: Partial<SecurityState>): void;
  /** What to say about a refusal. */
  refused: Refused;
}

/** One state for all cards that read or change it. */
export function useSecurity(): Security {
  /** What the last change came to stands until the site has answered anew. */
  const [{ reads, changedTo }, setRead] = useState({
    reads: 0,
    changedTo: null as SecurityState | null,
  });
  const answer = useAnswer(ask, `${reads}`);
  const security = answer ?? changedTo ?? (answer === null ? "failed" : "loading");

  function changed(change: Partial<SecurityState> = {}) {
    const changedTo = typeof security === "object" ? { ...security, ...change } : null;
    setRead((last) => ({ reads: last.reads + 1, changedTo }));
  }

  // Some refusals tell that the authenticator was turned on or off elsewhere.
  const refused: Refused = (failure, inDoubt) => {
    if (inDoubt && isInDoubt(failure)) return { key: inDoubt };
    if (failure.kind === "second_factor_needed") changed({ authenticator: true });
    if (failure.kind === "authenticator_off") changed({ authenticator: false });
    // Nobody was asked for an address, as the common text has it.
    if (failure.kind === "wrong_credentials") return { key: "account.deleteAccount.errorPassword" };
    return refusedProblem(failure);
  };

  return { security, changed, refused };
}
