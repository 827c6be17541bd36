import { asNumber, asText } from "../../platform/fields";
import { recordReader } from "../../platform/recordReader";
import { browserStore } from "../../platform/stores/browserStore";
import { LEFT_RUN_KEY } from "../../platform/stores/ownerRecords";
import { storedJson } from "../../platform/stores/storedJson";
import { checkCustomRequest } from "./checkCustomRequest";

/** The run that the site works on: found again by its id after its panel, or the app, was closed. */
export const leftRun = storedJson(
  LEFT_RUN_KEY,
  recordReader({
    id: asText,
    began: asNumber,
    request: (value) => {
      const check = checkCustomRequest(value);
      return check.ok ? check.request : null;
    },
  }),
);

export type StartedRun = NonNullable<ReturnType<typeof leftRun.get>>;

/** Another run may have been started since. */
export function forgetRun(id: string): void {
  if (leftRun.get()?.id === id) browserStore.remove(LEFT_RUN_KEY);
}
