import { router } from "../app/router";

/** A press handler that opens a place of the app. */
export function go(target: string): void {
  router.push(target);
}
