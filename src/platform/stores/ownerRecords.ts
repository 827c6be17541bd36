/**
 * Where pages keep what belongs to whoever is signed in. Leaving an account removes it, also when the
 * page's own code was never loaded.
 */

/** The custom backtests that the site works on, in the device's storage. */
export const LEFT_RUN_KEY = "halvoquin_custom_backtest_v1";

/** The form of a new bot, in the storage of the app's run: it lives on after its page. */
export const LIVE_DRAFT_KEY = "halvoquin-create-form-v1";
