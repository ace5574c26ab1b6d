/** The value at a dotted path of a record ("data.fundName"); a missing step gives undefined. */
export const valueAt = (record: unknown, path: string): unknown =>
  path
    .split('.')
    .reduce(
      (at, name) => (typeof at === 'object' ? (at as Record<string, unknown> | null)?.[name] : undefined),
      record,
    );
