/** The table's entry for a text from outside, or the fallback. `table[key]` would also find "constructor". */
export function lookup<V, F>(table: Readonly<Record<string, V>>, key: string | null | undefined, fallback: F): V | F {
  return key != null && Object.hasOwn(table, key) ? table[key]! : fallback;
}
