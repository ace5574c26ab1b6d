/** The screens in which the user has typed something, by their keys. */
const halfFilled = new Set<string>();

export const noteHalfFilled = (key: string) => void halfFilled.add(key);
/** What was typed there has served its end. */
export const noteFinished = (key: string) => void halfFilled.delete(key);
export const isHalfFilled = (key: string): boolean => halfFilled.has(key);
