/** The site that the app belongs to, fixed when the app is built. */
export const SITE_HOST = process.env.EXPO_PUBLIC_SITE_HOST ?? "halvoquin.example";
export const SITE_ORIGIN = `https://${SITE_HOST}`;
