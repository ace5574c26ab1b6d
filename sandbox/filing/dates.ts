import { type Day, day } from '../days';

/** Reads DD/MM/YYYY. Returns null for other formats and for days that don't exist. */
export function parseSlashDay(text: string | null | undefined): Day | null {
  const [, date, month, year] = (/^(\d{2})[/-](\d{2})[/-](\d{4})$/.exec(text ?? '') ?? []).map(Number);
  if (!date || !month || !year) return null;
  const found = day(year, month, date);
  const back = new Date(found * 86_400_000);
  return back.getUTCMonth() + 1 === month && back.getUTCDate() === date ? found : null;
}

/** Whether a date in this format is in the financial year, which begins in April. */
export function isOfYear(text: string | null | undefined, financialYear: number): boolean {
  const found = parseSlashDay(text) ?? 0;
  return found >= day(financialYear, 4, 1) && found <= day(financialYear + 1, 3, 31);
}

export const spanOf = (financialYear: number) => `1 April ${financialYear} to 31 March ${financialYear + 1}`;
