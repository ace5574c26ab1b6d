/** The screens in which the user has typed something, by their keys. */
const typedIn = new Set<string>();

export const noteTypedIn = (key: string) => void typedIn.add(key);
export const isTypedIn = (key: string): boolean => typedIn.has(key);
