/** Phones need nothing here. */
export const spaceKey = (_press: () => void): object => ({});
