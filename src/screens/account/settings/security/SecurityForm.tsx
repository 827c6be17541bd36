import { useState } from "react";
import { useTranslations } from "use-intl";
import {
  renewBackupCodes,
  type SecurityState,
  turnOffAuthenticator,
} from "../../../../accounts/securityClient";
import type { TextKey } from "../../../../messages/catalogs";
import { NewAuthenticator } from "./NewAuthenticator";
import { PasswordChange } from "./PasswordChange";
import { Recheck } from "./Recheck";
import { SetPassword } from "./SetPassword";
import type { Refused } from "./useSecurity";

/** What can be changed; "lostCodes" makes up for backup codes that never arrived. */
export type SecurityChange = "set" | "password" | "authenticator" | "codes" | "lostCodes" | "off";

/** How a change ended. */
export interface ChangeOutcome {
  note?: TextKey;
  security?: Partial<SecurityState>;
  /** New ones to save. */
  backupCodes?: string[] | null;
  /** What has to be changed next. */
  next?: SecurityChange;
}

interface SecurityFormProps {
  change: SecurityChange;
  email: string;
  /** The authenticator app is on. */
  isOn: boolean;
  refused: Refused;
  onStartOver(): void;
  onEnd(outcome?: ChangeOutcome): void;
}

export function SecurityForm({
  change,
  email,
  isOn,
  refused,
  onStartOver,
  onEnd,
}: SecurityFormProps) {
  const t = useTranslations();
  /** No answer came to a try to turn the app off. */
  const [mayBeOff, setMayBeOff] = useState(false);
  const onCancel = () => onEnd();
  switch (change) {
    case "set":
      return (
        <SetPassword
          email={email}
          onDone={(note) => onEnd({ note, security: { password: true } })}
          onCancel={onCancel}
        />
      );
    case "password":
      return (
        <PasswordChange
          email={email}
          withCode={isOn}
          refused={refused}
          onDone={() => onEnd({ note: "account.security.passwordDone" })}
          onCancel={onCancel}
        />
      );
    case "authenticator":
      return (
        <NewAuthenticator
          isOn={isOn}
          refused={refused}
          onDone={(backupCodes) =>
            onEnd({
              note: isOn
                ? "account.security.authenticatorChanged"
                : "account.security.authenticatorDone",
              security: { authenticator: true },
              backupCodes,
            })
          }
          onCodesLost={() => onEnd({ security: { authenticator: true }, next: "lostCodes" })}
          onStartOver={onStartOver}
          onCancel={(inDoubt) =>
            onEnd(inDoubt ? { note: "account.security.authenticatorInDoubt" } : {})
          }
        />
      );
    case "codes":
    case "lostCodes":
      return (
        <Recheck
          prefix="security-codes"
          intro={t(
            change === "codes"
              ? "account.security.backupCodesBody"
              : "account.security.backupCodesLost",
          )}
          withCode
          submitLabel={t("account.security.makeCodes")}
          onSubmit={async (proof) => {
            const result = await renewBackupCodes(proof);
            if (result.kind !== "ok") return refused(result, "account.security.codesInDoubt");
            onEnd({ backupCodes: result.backupCodes });
            return null;
          }}
          onCancel={onCancel}
        />
      );
    case "off":
      return (
        <Recheck
          prefix="security-off"
          intro={t("account.security.turnOffBody")}
          withCode
          submitLabel={t("account.security.turnOff")}
          onSubmit={async (proof) => {
            const result = await turnOffAuthenticator(proof);
            if (result.kind === "in_doubt") setMayBeOff(true);
            const isOff = result.kind === "ok" || (mayBeOff && result.kind === "authenticator_off");
            if (!isOff) return refused(result);
            onEnd({
              note: "account.security.turnOffDone",
              security: { authenticator: false },
            });
            return null;
          }}
          onCancel={onCancel}
        />
      );
  }
}
