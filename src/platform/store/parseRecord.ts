/** The stored values as written by `JSON.stringify`. A damaged text counts as an empty store: the app must still start. */
export function parseRecord(text: string | null): Record<string, string> {
  if (!text) return {};
  try {
    return JSON.parse(text) as Record<string, string>;
  } catch (error) {
    console.warn('The stored values are damaged and count as none.', error);
    return {};
  }
}
