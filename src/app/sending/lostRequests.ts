import { pause } from '@/services/sessionSpan';

/** A gateway gives up long before the server does: for so long a request without an answer may still be carried out. */
export const LOST_WRITE_MS = 45_000;
const PAUSES_MS = [0, 3000, 5000, 7000, 10_000, 10_000, 10_000];

/**
 * After a lost answer: asks the server again and again for the result of the request. Gives nothing if there is none
 * once the server can't carry out the request any more. Fails if the server can't be asked. With `isNonBinding` it asks
 * only twice.
 */
export async function checkUntilSettled<T>(
  findResult: () => Promise<T>,
  sentAt: number,
  isNonBinding = false,
): Promise<T | undefined> {
  const pauses = Date.now() - sentAt >= LOST_WRITE_MS ? [0] : PAUSES_MS.slice(0, isNonBinding ? 2 : undefined);
  let failures = 0;
  let reason: unknown;
  for (const milliseconds of pauses) {
    if (milliseconds > 0) await pause(milliseconds);
    try {
      const result = await findResult();
      if (result) return result;
      failures = 0;
    } catch (error) {
      reason = error;
      failures += 1;
      if (failures === 2) break;
    }
  }
  if (failures > 0) throw reason;
  return undefined;
}
