/** Keys of the screens with a form that the user has begun to fill in. */
const halfFilled = new Set<string>();

export const noteHalfFilled = (key: string) => void halfFilled.add(key);
/** The form was submitted. */
export const noteFinished = (key: string) => void halfFilled.delete(key);
export const isHalfFilled = (key: string): boolean => halfFilled.has(key);
