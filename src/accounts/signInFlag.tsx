import { createContext, type ReactNode, use, useState } from "react";
import { asRecord } from "../platform/fields";
import { type Answer, askAgain } from "../platform/requests/askAgain";
import { requestJson } from "../platform/requests/requestJson";
import { createStore, type ReadableStore, useStore } from "../platform/stores/createStore";

const SignInFlag = createContext<ReadableStore<Answer<boolean>>>(createStore(false));

/** Finds out for the screens below whether the site offers accounts. */
export function SignInFlagProvider({ children }: { children: ReactNode }) {
  const [flag] = useState(() => askAgain(fetchSignInFlag));
  // Asks at the start, before a screen wants to know.
  useStore(flag);
  return <SignInFlag value={flag}>{children}</SignInFlag>;
}

export function useSignInFlag(): Answer<boolean> {
  return useStore(use(SignInFlag));
}

async function fetchSignInFlag(signal: AbortSignal): Promise<boolean | null> {
  const { ok, body } = await requestJson("/api/auth/session", { signal });
  const session = asRecord(body);
  return ok && session ? Boolean(session.enabled) : null;
}
