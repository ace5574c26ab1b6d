/** Joins the digits of a whole number's text the Indian way: 1234567 reads 12,34,567. */
export function groupIndian(whole: string): string {
  return whole.replace(/\B(?=(\d\d)+\d$)/g, ',');
}

/** Rounds the exact value of a number; an exact half goes away from zero. */
export function round(value: number, digits = 2): number {
  return Number(value.toFixed(digits));
}
