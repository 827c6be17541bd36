import { useState } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { AuthUser } from "../../accounts/authClient";
import { ForgotPasswordForm } from "../../accounts/forms/ForgotPasswordForm";
import { SignInForm } from "../../accounts/forms/SignInForm";
import { SignUpFlow } from "../../accounts/forms/SignUpFlow";
import { router, useSearchParams } from "../../platform/router/router";
import { ButtonGroup, pageSheets, useSheet } from "../../ui";

const PLACES = { signin: "/signin", signup: "/signin?mode=signup" };

interface SignedOutFormsProps {
  /** The site offers Google sign-in, which this app can't do. */
  google: boolean;
  onSignedIn(user: AuthUser, backupCodesLeft: number | null): void;
}

/** Signing in, creating an account, and the way out for a forgotten password. */
export function SignedOutForms({ google, onSignedIn }: SignedOutFormsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const mode = useSearchParams().get("mode");
  const tab = mode === "signup" ? mode : "signin";
  const hasForgotten = mode === "forgot";
  /** What the forgotten-password form starts with. */
  const [typedEmail, setTypedEmail] = useState("");
  const open = (next: keyof typeof PLACES) => goTo(PLACES[next]);

  return (
    <>
      <ButtonGroup
        kind="tabs"
        look="underlined"
        columns={2}
        label={t("signin.title")}
        options={[
          { id: "signin", label: t("signin.tabSignIn") },
          { id: "signup", label: t("signin.tabSignUp") },
        ]}
        value={tab}
        onChange={open}
        testPrefix="signin-tab"
      />
      {hasForgotten ? (
        <ForgotPasswordForm initialEmail={typedEmail} onBack={() => open("signin")} />
      ) : tab === "signin" ? (
        <>
          <Text style={page.note}>{t("signin.subtitle")}</Text>
          <SignInForm
            onSignedIn={onSignedIn}
            onForgot={(email) => {
              setTypedEmail(email);
              goTo("/signin?mode=forgot");
            }}
          />
        </>
      ) : (
        <SignUpFlow onCreated={(user) => onSignedIn(user, null)} />
      )}
      {google && !hasForgotten && (
        <Text testID="google-in-app" style={page.note}>
          {t("signin.googleInApp")}
        </Text>
      )}
    </>
  );
}

const goTo = (place: string) => router.replace(place, { scroll: false });
