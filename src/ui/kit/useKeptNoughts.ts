import { useState } from 'react';

/** "₹ ,05,000": what is left of an amount whose first digit is being corrected. */
const HEADLESS = /^[₹\s]*,?0,?\d/;

const figuresOf = (text: string) => text.replace(/[^\d.]/g, '');

/** Whether one text differs from the other by noughts that count for nothing. */
function hasMoreNoughts(rest: string, value: string): boolean {
  const [figures, known] = [rest, value].map(figuresOf);
  return figures !== known && Number(figures) === Number(known);
}

/**
 * Whoever turns "1,05,000" into "2,05,000" erases the 1 first. The nought behind it counts for nothing then, and would be
 * dropped, and 25,000 be the result: it stays on view until another key is pressed or the field is left.
 */
export function useKeptNoughts(value: string) {
  const [rest, keep] = useState('');
  return {
    shown: rest && hasMoreNoughts(rest, value) ? rest : value,
    note: (before: string, typed: string) =>
      keep(typed.length < before.length && HEADLESS.test(typed) ? typed.replace(',', '') : ''),
    forget: () => keep(''),
  };
}
