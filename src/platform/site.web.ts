/** The preview is served by the site itself. */
export const SITE_HOST = window.location.host;
export const SITE_ORIGIN = window.location.origin;
