import { asText, rupees, sum } from './money';

/** The fields that identify a record, and the amounts that the user may have split over several records. */
export interface Fields<Row> {
  id?: keyof Row;
  name?: keyof Row;
  amounts?: readonly (keyof Row)[];
}

/** "Infinia Systems Pvt. Ltd." is "Infinia Systems", and challan "04182" is "4182". */
const plain = (text: unknown): string =>
  String(text ?? '')
    .toLowerCase()
    .replace(/\b(private|pvt|limited|ltd)\b|[^a-z\d]|^0+/g, '');

/** The ids decide. If one is missing, the names do, of which one may be the beginning of the other. */
export function sameAs<Row>(reported: Partial<Row>, rows: readonly Row[], { id, name }: Fields<Row>): Row[] {
  return rows.filter((row) => {
    const [ownId, otherId] = [row, reported].map((one) => plain(id && one[id]));
    if (ownId && otherId) return ownId === otherId;
    const [own, other] = [row, reported].map((one) => plain(name && one[name]));
    return own && other && (own.startsWith(other) || other.startsWith(own));
  });
}

/** Fills in blank fields. What the user has typed stays. */
export function fill<Row extends object>(row: Row, reported: Partial<Row>, except: readonly (keyof Row)[] = []): void {
  for (const field of Object.keys(reported) as (keyof Row)[])
    if (!except.includes(field)) row[field] ??= reported[field] as Row[keyof Row];
}

/**
 * Adds a reported record, or completes it if the user has entered it. If the user has split it into several, what is
 * missing of each amount goes into the largest one that lacks it. `withTotals` calculates totals from typed parts.
 */
export function addReported<Row extends object>(
  rows: Row[],
  reported: Row,
  fields: Fields<Row>,
  withTotals = (row: Row) => row,
): void {
  const { amounts = [] } = fields;
  const amountIn = (row: Row, field: keyof Row) => rupees(withTotals(row)[field] as string | null);
  const sizeOf = (row: Row) => sum(amounts.map((field) => amountIn(row, field)));
  const entered = sameAs(reported, rows, fields).sort((a, b) => sizeOf(b) - sizeOf(a));
  for (const field of amounts) {
    const missing = amountIn(reported, field) - sum(entered.map((row) => amountIn(row, field)));
    const lacking = entered.find((row) => row[field] === null);
    if (lacking && missing > 0) Object.assign(lacking, { [field]: asText(amountIn(lacking, field) + missing) });
  }
  for (const row of entered) fill(row, reported, amounts);
  if (entered.length === 0) rows.push(reported);
}
