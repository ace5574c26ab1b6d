import { type Errand, errands } from '@/app/errands';
import { tellDoubt } from '@/app/tellDoubt';
import { AUTH_KEY } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { retrieveData } from '@/services/storage';
import { FILED, NOT_FILED, NOT_KNOWN_YET } from './functions/efiling';
import { readFilingInfo } from './intermediary/filingInfo';
import { SETTLED_AFTER_MS } from './intermediary/submission';

/** For whoever was filing their return when the phone ended the app. */
export async function tellCutOffFiling(errand: Errand<'filing'>): Promise<void> {
  const { isTold, ...entity } = errand.about;
  const read = async () =>
    readFilingInfo({ sid: (await retrieveData(AUTH_KEY)) ?? '', ...entity }).catch(() => undefined);
  const tellEnd = async () => {
    const info = await read();
    if (!info?.hasFiled && (!info || Date.now() - errand.at < SETTLED_AFTER_MS)) return false;
    errands.forget(errand);
    if (info.hasFiled)
      toast.show({ text: `${FILED} ${info.acknowledgmentNumber ?? ''}`, type: 'success', duration: 8000 });
    else toast.show({ text: NOT_FILED, duration: 8000 });
    return true;
  };
  if ((await tellEnd()) || isTold) return;
  await errands.note(errand, { isTold: true });
  await tellDoubt(NOT_KNOWN_YET, tellEnd);
}
