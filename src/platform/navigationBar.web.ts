/** A browser's buttons are its own affair. */
export const NavigationBar = () => null;
