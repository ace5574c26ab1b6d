/** To the nearest whole number; halves go up, -2.5 to -2. Adding 0 turns -0 into 0. */
const whole = (value: number) => Math.round(value) + 0;

/** What a monthly instalment, paid at the start of each month, has grown to. The rate is a yearly one in percent. */
export function calculateSipFutureValue(amount: number, years: number, rate: number): number {
  const monthly = rate / 12 / 100;
  const instalments = years * 12;
  if (monthly === 0) return whole(amount * instalments);
  return whole(((amount * ((1 + monthly) ** instalments - 1)) / monthly) * (1 + monthly));
}

/** What one sum has grown to, with yearly compounding. */
export function calculateLumpsumFutureValue(amount: number, years: number, rate: number): number {
  return whole(amount * (1 + rate / 100) ** years);
}

/** The nearest multiple of the step. */
export function roundOffToX(value: number, step: number): number {
  return whole(value / step) * step;
}
