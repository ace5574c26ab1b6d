/** The browser build has no native side that could run an animation. */
export const NATIVE_DRIVER = false;
