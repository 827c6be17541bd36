import { useState } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { type ShareOutcome, shareText } from "../../platform/shareText";
import { Btn, pageSheets, useSheet } from "../../ui";

interface CopyButtonProps {
  label: string;
  text: string;
  testID: string;
}

/** Shares a text, and says beside itself how that went. */
export function CopyButton({ label, text, testID }: CopyButtonProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const [outcome, setOutcome] = useState<ShareOutcome | null>(null);
  return (
    <>
      <Btn label={label} onPress={async () => setOutcome(await shareText(text))} testID={testID} />
      {outcome === "shared" && <Text style={page.note}>{t("signin.copied")}</Text>}
      {outcome === "failed" && <Text style={page.note}>{t("signin.copyFailed")}</Text>}
    </>
  );
}
