import type { Errand } from '@/app/errands';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';
import { readFilingInfo } from './intermediary/filingInfo';
import { SETTLED_AFTER_MS } from './intermediary/submission';

export const FILED = 'Your tax return has been filed. Acknowledgement number:';
export const NOT_FILED = 'Your tax return was not filed.';

/** What came of a return that was handed in without an answer, in words; nothing while nobody knows. */
export async function filingEnd({ at, about }: Errand<'filing'>): Promise<{ text: string; isFiled: boolean } | null> {
  const { ay, entity } = about;
  const sid = (await retrieveData(AUTH_KEY)) ?? '';
  const info = await readFilingInfo({ sid, ay, entity }).catch(() => null);
  if (info?.hasFiled) return { text: `${FILED} ${info.acknowledgmentNumber ?? ''}`, isFiled: true };
  return info && Date.now() - at >= SETTLED_AFTER_MS ? { text: NOT_FILED, isFiled: false } : null;
}
