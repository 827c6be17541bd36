import { useAnswer } from "../../platform/useAnswer";
import { fetchOwnerAccount, type OwnerAccount, ownerError } from "./ownerAccount";

/** The operator's account, read once for each page that shows it, and again while parts are missing. */
export function useOwnerAccount(): OwnerAccount {
  const account = useAnswer(ask, "", lastsMs);
  if (account === undefined) return { status: "loading" };
  return account ?? { status: "locked", isSetUp: true };
}

const ask = (_: "", signal: AbortSignal) => fetchOwnerAccount(signal);

const lastsMs = (account: OwnerAccount) =>
  account.status === "open" && ownerError(account) !== null ? 0 : Number.POSITIVE_INFINITY;
