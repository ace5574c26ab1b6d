/** Phones do so themselves. */
export const fixClickTargets = (): void => undefined;
