import { useTranslations } from "use-intl";
import type { PilotBarHistory } from "../../pilot/useMt4Bars";
import { Btn } from "../../ui";

/** Asks for bars again that couldn't be loaded. */
export function RetryBars({ history }: { history: PilotBarHistory }) {
  const t = useTranslations("pilot.controls");
  return (
    history.status === "unavailable" && (
      <Btn testID="pilot-retry" icon="RefreshCw" label={t("retry")} onPress={history.reload} />
    )
  );
}
