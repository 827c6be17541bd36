import { useState } from "react";
import { useTranslations } from "use-intl";
import {
  NewPasswordFields,
  NO_PASSWORD,
  newPasswordProblem,
} from "../../../../accounts/forms/NewPasswordFields";
import { changeAccountPassword } from "../../../../accounts/securityClient";
import { useAnnounced } from "../../../../ui";
import { Recheck } from "./Recheck";
import type { Refused } from "./useSecurity";

interface PasswordChangeProps {
  email: string;
  withCode: boolean;
  refused: Refused;
  onDone(): void;
  onCancel(): void;
}

export function PasswordChange({
  email,
  withCode,
  refused,
  onDone,
  onCancel,
}: PasswordChangeProps) {
  const t = useTranslations();
  const [newPassword, setNewPassword] = useState(NO_PASSWORD);
  useAnnounced(t("account.security.changePassword"));
  return (
    <Recheck
      prefix="security-password"
      passwordLabel={t("account.security.currentPassword")}
      passwordID="security-current-password"
      withCode={withCode}
      submitLabel={t("account.security.save")}
      check={(current) => (current === "" ? null : newPasswordProblem(newPassword, email))}
      onSubmit={async ({ password, code }) => {
        const result = await changeAccountPassword({
          currentPassword: password,
          newPassword: newPassword.password,
          code,
        });
        if (result.kind !== "ok") return refused(result, "account.security.passwordInDoubt");
        onDone();
        return null;
      }}
      onCancel={onCancel}
    >
      {(submit) => (
        <NewPasswordFields
          label={t("account.security.newPassword")}
          repeatLabel={t("account.security.repeatNewPassword")}
          value={newPassword}
          onChange={setNewPassword}
          onSubmit={withCode ? undefined : submit}
          prefix="security-new"
        />
      )}
    </Recheck>
  );
}
