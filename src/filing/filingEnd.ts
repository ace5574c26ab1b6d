import type { InFlightTask } from '@/app/inFlight/inFlight';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';
import { E_VERIFIED, NOT_FILED } from './blocks/constants';
import { type FilingInfo, readFilingInfo } from './intermediary/filingInfo';
import { SETTLED_AFTER_MS } from './intermediary/submission';

export const FILED = 'Your tax return has been filed. Acknowledgement number:';

const WORDS = {
  filing: {
    done: ({ hasFiled, acknowledgmentNumber }: FilingInfo) => hasFiled && `${FILED} ${acknowledgmentNumber}`,
    undone: NOT_FILED,
  },
  eVerification: {
    done: ({ hasEverified }: FilingInfo) => hasEverified && E_VERIFIED,
    undone: 'Your tax return was not e-verified.',
  },
};

/** The outcome of filing or e-verifying a return whose answer got lost, as a message. Null while it is unknown. */
export async function filingEnd({
  kind,
  at,
  about,
}: InFlightTask<'filing' | 'eVerification'>): Promise<{ text: string; isDone: boolean } | null> {
  const { ay, entity } = about;
  const sid = (await retrieveData(AUTH_KEY)) ?? '';
  const info = await readFilingInfo({ sid, ay, entity }).catch(() => null);
  if (!info) return null;
  const { done, undone } = WORDS[kind];
  const text = done(info);
  if (text) return { text, isDone: true };
  return Date.now() - at >= SETTLED_AFTER_MS ? { text: undone, isDone: false } : null;
}
