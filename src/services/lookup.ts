/** The entry of a table for a text that came from outside, or the fallback when the table does not know it. */
export function lookup<V, F>(table: Readonly<Record<string, V>>, key: string | null | undefined, fallback: F): V | F {
  return key != null && Object.hasOwn(table, key) ? table[key]! : fallback;
}
