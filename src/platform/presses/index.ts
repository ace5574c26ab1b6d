/** Phones do so themselves. */
export const keepPresses = (): void => undefined;
