/** What identifies a record that an employer, a bank or the tax office reports. */
export interface Identity {
  id?: string | null;
  name?: string | null;
}

/** "Infinia Systems Pvt. Ltd." is "Infinia Systems", and challan "04182" is "4182". */
const plain = (text: string | null | undefined): string =>
  (text ?? '').toLowerCase().replace(/\b(private|pvt|limited|ltd)\b|[^a-z\d]|^0+/g, '');

/** The ids decide. If one is missing, the names do, of which one may be the beginning of the other. */
export function isSame(a: Identity, b: Identity): boolean {
  if (a.id && b.id) return plain(a.id) === plain(b.id);
  const [one, other] = [plain(a.name), plain(b.name)];
  return one !== '' && other !== '' && (one.startsWith(other) || other.startsWith(one));
}

/** Fills in blank fields. What the user has typed stays. */
export function fill<Row extends object>(row: Row, reported: Partial<Row>): void {
  for (const field of Object.keys(reported) as (keyof Row)[]) row[field] ??= reported[field] as Row[keyof Row];
}

/** Adds a reported record, or completes it if the user has entered it. */
export function addReported<Row extends object>(rows: Row[], reported: Row, identityOf: (row: Row) => Identity): void {
  const entered = rows.filter((row) => isSame(identityOf(row), identityOf(reported)));
  if (entered.length === 0) rows.push(reported);
  for (const row of entered) fill(row, reported);
}
