/** Animations run outside of JavaScript, so that they stay smooth while it is busy. */
export const NATIVE_DRIVER = true;
