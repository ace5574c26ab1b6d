/** The screens in which the user has typed something, by their keys. */
const typedIn = new Set<string>();

export const noteTypedIn = (key: string) => void typedIn.add(key);
/** What was typed there has served its end. */
export const noteServed = (key: string) => void typedIn.delete(key);
export const isTypedIn = (key: string): boolean => typedIn.has(key);
