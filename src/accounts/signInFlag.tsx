import { createContext, type ReactNode, use } from "react";

const SignInFlag = createContext(false);

/** Tells the screens below whether the site offers accounts. */
export function SignInFlagProvider({ on, children }: { on: boolean; children: ReactNode }) {
  return <SignInFlag value={on}>{children}</SignInFlag>;
}

export function useSignInFlag(): boolean {
  return use(SignInFlag);
}
