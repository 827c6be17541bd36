import { type ReactNode, useState } from "react";
import { View } from "react-native";
import { useTranslations } from "use-intl";
import { looksLikeAppCode, looksLikeBackupCode } from "../../../../accounts/codes";
import { CodeField } from "../../../../accounts/forms/CodeField";
import { PasswordField } from "../../../../accounts/forms/PasswordField";
import { ProblemLine } from "../../../../accounts/forms/ProblemLine";
import type { FormProblem } from "../../../../accounts/forms/problems";
import { useAuthSheet } from "../../../../accounts/forms/useAuthSheet";
import { useFormRequest } from "../../../../accounts/forms/useFormRequest";
import type { Proof } from "../../../../accounts/securityClient";
import { AlertText, pageSheets, useSheet } from "../../../../ui";
import { Buttons } from "./Buttons";

interface RecheckProps {
  /** Of the test identifiers. */
  prefix: string;
  intro?: string;
  /** What stands before the password in a form that has another one as well. */
  passwordLabel?: string;
  passwordID?: string;
  withCode: boolean;
  /** Draws fields between the password and the code; the last of them may send the form. */
  children?(submit: () => void): ReactNode;
  submitLabel: string;
  /** What is wrong with the rest of the form. */
  check?(password: string): FormProblem | null;
  /** Sends it all, and gives what to say when it was refused. */
  onSubmit(proof: Proof): Promise<FormProblem | null>;
  onCancel(): void;
  /** What a refusal empties. */
  typedAgain?: keyof Proof;
}

/** Asks for the password again, and for either kind of code, before something that matters. */
export function Recheck({
  prefix,
  intro,
  passwordLabel,
  passwordID,
  withCode,
  children,
  submitLabel,
  check,
  onSubmit,
  onCancel,
  typedAgain = "code",
}: RecheckProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const { busy, problem, setProblem, send } = useFormRequest();
  const [{ password, code }, setProof] = useState<Proof>({ password: "", code: "" });
  const type = (typed: Partial<Proof>) => setProof((proof) => ({ ...proof, ...typed }));

  function missing(): FormProblem | null {
    if (password === "") return { key: "signin.errorPasswordEmpty" };
    if (!withCode || looksLikeAppCode(code) || looksLikeBackupCode(code)) return null;
    return { key: "signin.errorCodeFormat" };
  }

  async function submit() {
    const refusal = await send(check?.(password) ?? missing(), () =>
      onSubmit({ password, code: withCode ? code : "" }),
    );
    if (!refusal) return;
    setProblem(refusal);
    type({ [typedAgain]: "" });
  }

  return (
    <View testID={`${prefix}-form`} style={sheet.stack}>
      {intro && (
        <AlertText polite style={page.note}>
          {intro}
        </AlertText>
      )}
      <PasswordField
        label={passwordLabel ?? t("signin.passwordLabel")}
        value={password}
        onChange={(typed) => type({ password: typed })}
        onSubmit={withCode || children ? undefined : submit}
        testID={passwordID ?? `${prefix}-password`}
      />
      {children?.(submit)}
      {withCode && (
        <CodeField
          kind="either"
          label={t("account.security.codeOrBackup")}
          value={code}
          onChange={(typed) => type({ code: typed })}
          onSubmit={submit}
          testID={`${prefix}-code`}
        />
      )}
      <Buttons
        prefix={prefix}
        submitLabel={submitLabel}
        busy={busy}
        onSubmit={submit}
        onCancel={onCancel}
      />
      <ProblemLine problem={problem} testID={`${prefix}-error`} />
    </View>
  );
}
