import { NotSent, readBeforeSending } from '@/api/failure';

/** Distinguishes this refusal from those of the server. */
export const HOLDING_CHANGED = 'HOLDING_CHANGED';

const CHANGED =
  'What you hold of this fund has changed meanwhile, so nothing was sold. Please look at it and redeem again.';

/** Units have three decimals; a smaller difference is due to rounding. */
const LEEWAY = 0.0005;

/**
 * Call this before selling everything. Throws if the number of units differs from what the user has seen, for example
 * after a sale on another device, or if the server can't be asked.
 */
export async function checkStillHeld(reading: Promise<number>, seen: number): Promise<void> {
  const now = await readBeforeSending(reading);
  if (Math.abs(now - seen) > LEEWAY) throw new NotSent(CHANGED, HOLDING_CHANGED);
}
