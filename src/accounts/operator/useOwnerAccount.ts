import { useAnswer } from "../../platform/requests/useAnswer";
import { fetchOwnerAccount, type OwnerAccount, ownerError } from "./ownerAccount";

/** The operator's account, read once for each page that shows it, and again while parts are missing. */
export function useOwnerAccount(): OwnerAccount {
  // No answer doesn't mean that it is locked. The site is asked again.
  return useAnswer(ask, "", lastsMs) ?? { status: "loading" };
}

const ask = (_: "", signal: AbortSignal) => fetchOwnerAccount(signal);

const lastsMs = (account: OwnerAccount) =>
  account.status === "open" && ownerError(account) !== null ? 0 : Number.POSITIVE_INFINITY;
