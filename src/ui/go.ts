import type { AppLink } from "../platform/appLink";
import { router } from "../platform/router/router";

/** A press handler that opens a place of the app. */
export function go(target: AppLink): void {
  router.push(target);
}
