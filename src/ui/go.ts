import { router } from "../platform/router";

/** A press handler that opens a place of the app. */
export function go(target: string): void {
  router.push(target);
}
