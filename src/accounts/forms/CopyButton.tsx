import { useState } from "react";
import { useTranslations } from "use-intl";
import { shareFile } from "../../platform/shareFile";
import { type ShareOutcome, shareText } from "../../platform/shareText";
import { AlertText, Btn, pageSheets, useSheet } from "../../ui";

interface CopyButtonProps {
  label: string;
  text: string;
  /** Shares the text as a file of this name. */
  file?: string;
  testID: string;
}

const OUTCOME_KEY = { copied: "signin.copied", failed: "signin.copyFailed" } as const;

/** Shares a text, and says beside itself how that went. */
export function CopyButton({ label, text, file, testID }: CopyButtonProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const [outcome, setOutcome] = useState<ShareOutcome>(null);

  async function share() {
    if (file === undefined) setOutcome(await shareText(text));
    // A file that is there speaks for itself.
    else setOutcome((await shareFile(file, text)) === "failed" ? "failed" : null);
  }

  return (
    <>
      <Btn label={label} onPress={share} testID={testID} />
      {outcome && (
        <AlertText polite style={page.note}>
          {t(OUTCOME_KEY[outcome])}
        </AlertText>
      )}
    </>
  );
}
