import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { AuthUser } from "../../accounts/authClient";
import { ForgotPasswordForm } from "../../accounts/forms/ForgotPasswordForm";
import { SignInForm } from "../../accounts/forms/SignInForm";
import { SignUpFlow } from "../../accounts/forms/SignUpFlow";
import { useAuthSheet } from "../../accounts/forms/useAuthSheet";
import { router, useSearchParams } from "../../platform/router";
import { Tappable, text, themed, useSheet } from "../../ui";

const TABS = [
  { name: "signin", label: "signin.tabSignIn", place: "/signin" },
  { name: "signup", label: "signin.tabSignUp", place: "/signin?mode=signup" },
] as const;

interface SignedOutFormsProps {
  /** The site offers Google sign-in, which this app can't do. */
  google: boolean;
  onSignedIn(user: AuthUser, backupCodesLeft: number | null): void;
}

/** Signing in, creating an account, and the way out for a forgotten password. */
export function SignedOutForms({ google, onSignedIn }: SignedOutFormsProps) {
  const t = useTranslations();
  const auth = useAuthSheet();
  const sheet = useSheet(sheets);
  const mode = useSearchParams().get("mode");
  const [tab, setTab] = useState<"signin" | "signup">(mode === "signup" ? mode : "signin");
  /** The address that the forgotten-password form starts with; null while that form is closed. */
  const [forgotten, setForgotten] = useState(mode === "forgot" ? "" : null);

  function open({ name, place }: (typeof TABS)[number]) {
    setTab(name);
    setForgotten(null);
    keepInAddress(place);
  }

  function forget(email: string) {
    setForgotten(email);
    keepInAddress("/signin?mode=forgot");
  }

  return (
    <>
      <View accessibilityRole="tablist" style={sheet.tabs}>
        {TABS.map((entry) => (
          <Tappable
            key={entry.name}
            testID={`signin-tab-${entry.name}`}
            accessibilityRole="tab"
            aria-selected={entry.name === tab}
            onPress={() => open(entry)}
            style={[sheet.tab, entry.name === tab && sheet.selectedTab]}
          >
            <Text style={[sheet.tabText, entry.name === tab && sheet.selectedTabText]}>
              {t(entry.label)}
            </Text>
          </Tappable>
        ))}
      </View>
      {forgotten !== null ? (
        <ForgotPasswordForm initialEmail={forgotten} onBack={() => open(TABS[0])} />
      ) : tab === "signin" ? (
        <SignInForm onSignedIn={onSignedIn} onForgot={forget} />
      ) : (
        <SignUpFlow onCreated={(user) => onSignedIn(user, null)} />
      )}
      {google && forgotten === null && (
        <Text testID="google-in-app" style={auth.secondaryRelaxed}>
          {t("signin.googleInApp")}
        </Text>
      )}
    </>
  );
}

const keepInAddress = (place: string) => router.replace(place, { scroll: false });

const sheets = themed((c) => ({
  tabs: { flexDirection: "row", borderBottomWidth: 1, borderColor: c.borderSubtle },
  tab: {
    flex: 1,
    alignItems: "center",
    paddingVertical: 10,
    marginBottom: -1,
    borderBottomWidth: 2,
    borderColor: "transparent",
  },
  selectedTab: { borderColor: c.brandPrimary },
  tabText: text(13, c.textSecondary, "500"),
  selectedTabText: { color: c.textPrimary },
}));
