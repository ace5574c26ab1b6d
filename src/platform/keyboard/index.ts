/** Phones handle the keys of a connected keyboard themselves. */
export const listenForKeys = (): void => undefined;
