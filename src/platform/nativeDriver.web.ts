/** A browser has no animation engine that the toolkit could hand its animations to. */
export const NATIVE_DRIVER = false;
