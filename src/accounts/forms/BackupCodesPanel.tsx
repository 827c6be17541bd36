import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, Btn, Checkbox, pageSheets, useSheet } from "../../ui";
import { formatBackupCodeForShow } from "../codes";
import { CopyButton } from "./CopyButton";
import { useAuthSheet } from "./useAuthSheet";

interface BackupCodesPanelProps {
  email: string;
  codes: string[];
  continueLabel: string;
  onContinue(): void;
}

/** New backup codes, shown only once: the user says that they are saved before going on. */
export function BackupCodesPanel({
  email,
  codes,
  continueLabel,
  onContinue,
}: BackupCodesPanelProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const [saved, setSaved] = useState(false);
  const shown = codes.map(formatBackupCodeForShow);
  const fileText = [
    t("signin.backupFileTitle", { email }),
    "",
    ...shown,
    "",
    t("signin.backupFileNote"),
    "",
  ].join("\n");
  return (
    <View testID="backup-panel" style={sheet.stack}>
      <AlertText polite accessibilityRole="header" style={page.boxTitle}>
        {t("signin.backupTitle")}
      </AlertText>
      <Text style={page.note}>{t("signin.backupBody")}</Text>
      <View testID="backup-codes" style={sheet.codes}>
        {shown.map((code) => (
          <Text key={code} testID="backup-code" selectable style={sheet.code}>
            {code}
          </Text>
        ))}
      </View>
      <View style={sheet.rowWrap}>
        <CopyButton label={t("signin.copyAll")} text={shown.join("\n")} testID="backup-copy" />
        <CopyButton
          label={t("signin.download")}
          text={fileText}
          file="halvoquin-backup-codes.txt"
          testID="backup-download"
        />
      </View>
      <Checkbox
        label={t("signin.backupSaved")}
        checked={saved}
        onChange={setSaved}
        testID="backup-saved"
      />
      <Btn
        kind="primary"
        label={continueLabel}
        disabled={!saved}
        onPress={onContinue}
        testID="backup-continue"
      />
    </View>
  );
}
