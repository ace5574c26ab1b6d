/** Phones bring the keys of a connected keyboard with them. */
export const listenForKeys = (): void => undefined;
