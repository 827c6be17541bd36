import { useTranslations } from "use-intl";
import { AlertText, Btn } from "../../ui";
import { looksLikeAppCode, looksLikeBackupCode } from "../codes";
import { CodeField } from "./CodeField";
import type { FormProblem } from "./problems";
import { useAuthSheet } from "./useAuthSheet";

/** The second factor of a sign-in, once the site has asked for it. */
interface SecondFactor {
  asked: boolean;
  /** A backup code stands in for the code of the app. */
  backup: boolean;
  code: string;
}

export const NOT_ASKED: SecondFactor = { asked: false, backup: false, code: "" };

interface SecondFactorFieldsProps {
  intro: string;
  value: SecondFactor;
  onChange(value: SecondFactor): void;
  /** The other kind of code is asked for now. */
  onSwitch(): void;
  onSubmit(): void;
  /** Of the test identifiers. */
  prefix: string;
  codeTestID: string;
}

export function SecondFactorFields({
  intro,
  value,
  onChange,
  onSwitch,
  onSubmit,
  prefix,
  codeTestID,
}: SecondFactorFieldsProps) {
  const t = useTranslations();
  const sheet = useAuthSheet();
  if (!value.asked) return null;
  return (
    <>
      <AlertText polite testID={`${prefix}-second-factor`} style={sheet.primary}>
        {intro}
      </AlertText>
      <CodeField
        kind={value.backup ? "backup" : "app"}
        label={t(value.backup ? "signin.backupLabel" : "signin.codeLabel")}
        value={value.code}
        onChange={(code) => onChange({ ...value, code })}
        onSubmit={onSubmit}
        testID={codeTestID}
      />
      <Btn
        kind="link"
        label={t(value.backup ? "signin.useCode" : "signin.useBackup")}
        onPress={() => {
          onChange({ ...value, backup: !value.backup, code: "" });
          onSwitch();
        }}
        testID={`${prefix}-use-backup`}
      />
    </>
  );
}

export function secondFactorProblem({ asked, backup, code }: SecondFactor): FormProblem | null {
  if (!asked || (backup ? looksLikeBackupCode(code) : looksLikeAppCode(code))) return null;
  return { key: backup ? "signin.errorBackupFormat" : "signin.errorCodeFormat" };
}
