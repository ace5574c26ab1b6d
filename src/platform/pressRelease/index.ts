/** On phones a press takes no focus from a field, so there is nothing to wait for. */
export const afterPressRelease = (act: () => void): void => act();
