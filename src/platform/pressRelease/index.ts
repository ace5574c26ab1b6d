/** Calls `act` at once: on phones a press takes the focus from no field. */
export const afterPressRelease = (act: () => void): void => act();
