import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useDataValue } from "../../data/useData";
import { router } from "../../platform/router/router";
import { AlertText, Btn, pageSheets, useSheet } from "../../ui";
import { resetPassword } from "../authClient";
import { enterAccount } from "../authSession";
import { looksLikeDigits } from "../codes";
import { RESET_CODE_DIGITS } from "../limits";
import { CodeField } from "./CodeField";
import { NewPasswordFields, NO_PASSWORD, newPasswordProblem } from "./NewPasswordFields";
import { ProblemLine } from "./ProblemLine";
import { type FormProblem, refusedProblem } from "./problems";
import { NOT_ASKED, SecondFactorFields, secondFactorProblem } from "./SecondFactorFields";
import { SubmitBtn } from "./SubmitBtn";
import { useAuthSheet } from "./useAuthSheet";
import { useFormRequest } from "./useFormRequest";

interface ResetFormProps {
  /** Where the code went; null when that isn't known any more. */
  email: string | null;
  onAskAgain(): void;
}

/** Sets a new password with an e-mailed code, and signs in with it. */
export function ResetForm({ email, onAskAgain }: ResetFormProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useAuthSheet();
  const provider = useDataValue((data) => data.provider);
  const { busy, problem, setProblem, send } = useFormRequest();
  const [stage, setStage] = useState<"form" | "done" | "expired">("form");
  const [code, setCode] = useState("");
  const [newPassword, setNewPassword] = useState(NO_PASSWORD);
  const [second, setSecond] = useState(NOT_ASKED);

  async function submit() {
    const wrong: FormProblem | null = looksLikeDigits(code, RESET_CODE_DIGITS)
      ? (newPasswordProblem(newPassword, email ?? "") ?? secondFactorProblem(second))
      : { key: "signin.errorResetCodeFormat" };
    const { place } = router;
    const result = await send(wrong, () =>
      resetPassword({ code, secondCode: second.code, newPassword: newPassword.password }),
    );
    if (!result) return;
    switch (result.kind) {
      case "ok":
        setStage("done");
        enterAccount(result.user, provider);
        if (router.place === place) router.replace("/account");
        return;
      case "expired":
        setStage("expired");
        return;
      case "second_factor_needed":
        setSecond((now) => ({ ...now, asked: true, code: "" }));
        return;
      case "weak_password":
        break;
      default:
        setSecond((now) => ({ ...now, code: "" }));
    }
    setProblem(refusedProblem(result));
  }

  if (stage === "done") {
    return (
      <Text testID="reset-done" style={sheet.primary}>
        {t("signin.resetDone")}
      </Text>
    );
  }
  if (stage === "expired") {
    return (
      <>
        <AlertText testID="reset-expired" style={page.problem}>
          {t("signin.resetExpired")}
        </AlertText>
        <Btn
          kind="primary"
          label={t("signin.resetAskAgain")}
          onPress={onAskAgain}
          testID="reset-ask-again"
        />
      </>
    );
  }
  return (
    <View testID="reset-form" style={sheet.stack}>
      <Text style={page.note}>{t("signin.resetBody")}</Text>
      <CodeField
        label={t("signin.resetCodeLabel")}
        value={code}
        onChange={setCode}
        length={RESET_CODE_DIGITS}
        testID="reset-code"
      />
      <NewPasswordFields
        label={t("signin.newPasswordLabel")}
        repeatLabel={t("signin.passwordRepeatLabel")}
        value={newPassword}
        onChange={setNewPassword}
        onSubmit={submit}
        prefix="reset"
      />
      <SecondFactorFields
        intro={t("signin.resetSecondFactor")}
        value={second}
        onChange={setSecond}
        onSwitch={() => setProblem(null)}
        onSubmit={submit}
        prefix="reset"
        codeTestID="reset-second-code"
      />
      <View style={sheet.rowWrap}>
        <SubmitBtn
          label={t("signin.resetButton")}
          busy={busy}
          onPress={submit}
          testID="reset-submit"
        />
        <Btn
          label={t("signin.resetAskAgain")}
          disabled={busy}
          onPress={onAskAgain}
          testID="reset-new-code"
        />
      </View>
      <ProblemLine problem={problem} testID="reset-error" />
    </View>
  );
}
