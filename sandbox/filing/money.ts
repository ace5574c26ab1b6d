/** Reads an amount as forms send it: "150000" or "1,50,000". A missing one is 0. */
export function rupees(text: string | null | undefined): number {
  return Number(text?.replaceAll(',', '')) || 0;
}

export function asText(amount: number): string {
  // Adding 0 turns -0 into 0.
  return String(Math.round(amount) + 0);
}

export function sum(amounts: readonly number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}

/** A total in whole rupees. All further sums use rounded totals, so that the figures on the screen add up. */
export function wholeSum(amounts: readonly number[]): number {
  return Math.round(sum(amounts));
}

export function totalOf(rows: readonly { amount: string | null }[]): number {
  return wholeSum(rows.map(({ amount }) => rupees(amount)));
}

export function atLeastZero(amount: number): number {
  return Math.max(0, amount);
}
