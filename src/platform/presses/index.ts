/** Phones do this themselves. */
export const fixClickTargets = (): void => undefined;
