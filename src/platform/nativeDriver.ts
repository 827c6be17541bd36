/** Animations run on the phone's own animation engine. */
export const NATIVE_DRIVER = true;
