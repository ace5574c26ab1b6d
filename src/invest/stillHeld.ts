import { NotSent, readFailure } from '@/api/failure';

const CHANGED =
  'What you hold of this fund has changed meanwhile, so nothing was sold. Please look at it and redeem again.';

/**
 * Before everything is sold: it must still be as much as the user has seen, since some of it may have been sold or bought
 * on another device. Where nobody can be asked, nothing is sold.
 */
export async function checkStillHeld(reading: Promise<number>, seen: number, leeway: number): Promise<void> {
  const now = await reading.catch((error) => {
    throw readFailure(error).kind === 'unreachable' ? new NotSent() : error;
  });
  if (Math.abs(now - seen) > leeway) throw new NotSent(CHANGED);
}
