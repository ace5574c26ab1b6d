/** A record whose values are their own names: `names('A', 'B')` is `{ A: 'A', B: 'B' }`. */
export function names<const T extends readonly string[]>(...values: T): { readonly [K in T[number]]: K } {
  return Object.fromEntries(values.map((value) => [value, value])) as { readonly [K in T[number]]: K };
}
