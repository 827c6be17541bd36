import { Linking, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, pageSheets, useSheet } from "../../ui";
import { groupSetupKey } from "../codes";
import { CopyButton } from "./CopyButton";
import { useAuthSheet } from "./useAuthSheet";

const STEPS = ["signin.setupStepApp", "signin.setupStepKey", "signin.setupStepCode"] as const;

interface AuthenticatorSetupStepsProps {
  secret: string;
  /** Opens an authenticator app with the key. */
  otpauthUri: string;
}

export function AuthenticatorSetupSteps({ secret, otpauthUri }: AuthenticatorSetupStepsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  return (
    <View testID="setup-steps" style={sheet.stack}>
      <View style={sheet.steps}>
        {STEPS.map((step, index) => (
          <Text key={step} style={sheet.primary}>
            {index + 1}. {t(step)}
          </Text>
        ))}
      </View>
      <View style={sheet.steps}>
        <Text style={page.note}>{t("signin.setupKeyLabel")}</Text>
        <Text testID="setup-key" selectable style={sheet.setupKey}>
          {groupSetupKey(secret)}
        </Text>
      </View>
      <View style={sheet.rowWrap}>
        <CopyButton label={t("signin.copy")} text={secret} testID="setup-copy" />
        <Btn
          label={t("signin.openInApp")}
          // The address comes from outside and could open anything.
          disabled={!otpauthUri.startsWith("otpauth:")}
          onPress={() => Linking.openURL(otpauthUri).catch(() => {})}
          testID="setup-open"
        />
      </View>
    </View>
  );
}
