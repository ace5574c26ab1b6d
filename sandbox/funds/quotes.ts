import type { QuoteType } from '@/names/schemaEnums';
import { pick } from './pseudoRandom';

export interface Quote {
  readonly message: string;
  readonly author: string | null;
  readonly type: QuoteType;
}

export const QUOTES: readonly Quote[] = [
  { type: 'MESSAGE', author: null, message: 'Time in the market beats timing the market.' },
  {
    type: 'MESSAGE',
    author: null,
    message: 'Do not save what is left after spending; spend what is left after saving.',
  },
  { type: 'FACT', author: null, message: 'A SIP buys more units when prices are low, and fewer when they are high.' },
  { type: 'FACT', author: null, message: 'A monthly ₹ 5,000 at 12% a year grows to about ₹ 11.6 lakh in ten years.' },
];

/** A quote that changes every minute, as `RandomQuote`. */
export function quoteAt(now: Date) {
  const { message, author, type } = pick(QUOTES, now.getMinutes());
  return { text: message, author, quoteType: type, type };
}
