import { useState } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { AuthUser } from "../../accounts/authClient";
import { ForgotPasswordForm } from "../../accounts/forms/ForgotPasswordForm";
import { SignInForm } from "../../accounts/forms/SignInForm";
import { SignUpFlow } from "../../accounts/forms/SignUpFlow";
import { router, useSearchParams } from "../../platform/router";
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
  const [tab, setTab] = useState<keyof typeof PLACES>(mode === "signup" ? mode : "signin");
  /** The address that the forgotten-password form starts with; null while that form is closed. */
  const [forgotten, setForgotten] = useState(mode === "forgot" ? "" : null);

  function open(next: keyof typeof PLACES) {
    setTab(next);
    setForgotten(null);
    keepInAddress(PLACES[next]);
  }

  function forget(email: string) {
    setForgotten(email);
    keepInAddress("/signin?mode=forgot");
  }

  return (
    <>
      <ButtonGroup
        tabs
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
      {forgotten !== null ? (
        <ForgotPasswordForm initialEmail={forgotten} onBack={() => open("signin")} />
      ) : tab === "signin" ? (
        <>
          <Text style={page.note}>{t("signin.subtitle")}</Text>
          <SignInForm onSignedIn={onSignedIn} onForgot={forget} />
        </>
      ) : (
        <SignUpFlow onCreated={(user) => onSignedIn(user, null)} />
      )}
      {google && forgotten === null && (
        <Text testID="google-in-app" style={page.note}>
          {t("signin.googleInApp")}
        </Text>
      )}
    </>
  );
}

const keepInAddress = (place: string) => router.replace(place, { scroll: false });
