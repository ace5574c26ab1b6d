/**
 * A stored list or record, or `byDefault` if there is none. A text that is damaged, or that another version of the app
 * has stored in another form, counts as missing: the app must still work.
 */
export function parseStored<T extends object>(text: string | null, byDefault: T): T {
  try {
    const stored: unknown = JSON.parse(text || 'null');
    if (stored && typeof stored === 'object' && Array.isArray(stored) === Array.isArray(byDefault)) return stored as T;
  } catch (error) {
    console.warn('A stored value is damaged and counts as missing.', error);
  }
  return byDefault;
}
