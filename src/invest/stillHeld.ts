import { NotSent, neededFirst } from '@/api/failure';

/** Tells this refusal from those of the server. */
export const HOLDING_CHANGED = 'HOLDING_CHANGED';

const CHANGED =
  'What you hold of this fund has changed meanwhile, so nothing was sold. Please look at it and redeem again.';

/** Units are counted to the thousandth. */
const LEEWAY = 0.0005;

/**
 * Before everything is sold: there must still be as many units as the user has seen, since some of it may have been
 * sold or bought on another device. Where nobody can be asked, nothing is sold.
 */
export async function checkStillHeld(reading: Promise<number>, seen: number): Promise<void> {
  const now = await neededFirst(reading);
  if (Math.abs(now - seen) > LEEWAY) throw new NotSent(CHANGED, HOLDING_CHANGED);
}
