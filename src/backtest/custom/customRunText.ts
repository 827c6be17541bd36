import type { Translate } from "../../messages/catalogs";
import { asOneOf } from "../../platform/fields";
import type { CustomRunState } from "./createCustomRun";
import type { RunFailure } from "./customJob";

const EXPLAINED = [
  "not_enough_bars",
  "rate_limited",
  "too_many_active",
  "queue_full",
  "timeout",
  "invalid_params",
  "custom_backtests_off",
] as const;

/** What a panel says of its run; nothing before one and beside a result. */
export function customRunText(t: Translate, run: CustomRunState): string | null {
  switch (run.status) {
    case "queued":
      return run.position
        ? t("customBacktest.queuedAt", { position: run.position })
        : t("customBacktest.queued");
    case "running":
      return t("customBacktest.running");
    case "failed":
      return failureText(t, run.error);
    default:
      return null;
  }
}

function failureText(t: Translate, { code, message }: RunFailure): string {
  const text = t(`customBacktest.error.${asOneOf(code, EXPLAINED) ?? "unavailable"}`);
  return code === "invalid_params" && message ? `${text} (${message})` : text;
}
