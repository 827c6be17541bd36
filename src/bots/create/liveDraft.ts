/** Holds the form of a new bot, which lives on after its page until the app ends or its user leaves. */
export const LIVE_DRAFT_KEY = "halvoquin-create-form-v1";
