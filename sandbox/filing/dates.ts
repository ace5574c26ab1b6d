import { type Day, day } from '../days';

/** Reads DD/MM/YYYY; null for any other text, and for a day that no calendar has. */
export function parseSlashDay(text: string | null | undefined): Day | null {
  const [, date, month, year] = (/^(\d{2})[/-](\d{2})[/-](\d{4})$/.exec(text ?? '') ?? []).map(Number);
  if (!date || !month || !year) return null;
  const found = day(year, month, date);
  const back = new Date(found * 86_400_000);
  return back.getUTCMonth() + 1 === month && back.getUTCDate() === date ? found : null;
}
