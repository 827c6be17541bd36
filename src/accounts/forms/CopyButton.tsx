import { useState } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { type ShareOutcome, shareText } from "../../platform/shareText";
import { Btn } from "../../ui";
import { useAuthSheet } from "./useAuthSheet";

interface CopyButtonProps {
  label: string;
  text: string;
  testID: string;
}

/** Shares a text, and says beside itself how that went. */
export function CopyButton({ label, text, testID }: CopyButtonProps) {
  const t = useTranslations();
  const sheet = useAuthSheet();
  const [outcome, setOutcome] = useState<ShareOutcome | null>(null);
  return (
    <>
      <Btn label={label} onPress={async () => setOutcome(await shareText(text))} testID={testID} />
      {outcome === "shared" && <Text style={sheet.secondary}>{t("signin.copied")}</Text>}
      {outcome === "failed" && <Text style={sheet.secondary}>{t("signin.copyFailed")}</Text>}
    </>
  );
}
