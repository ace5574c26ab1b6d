import { FILING_REFUSAL } from '@/names/storageKeys';
import { storedValue } from '@/services/storedValue';
import { Context } from '@/workflow/stores';
import { names } from './names';

/** Why the tax office refused the last attempt: whoever comes back to correct it must still read it. */
const stored = storedValue(FILING_REFUSAL);

export interface Refusal {
  reason: string;
  /** What did not match, as it was handed in. */
  detail?: string;
}

function publish(refusal: Refusal | null): void {
  Context.setGlobalContext(names.refusalReason, refusal?.reason ?? null);
  Context.setGlobalContext(names.refusedDetail, refusal?.detail ?? null);
}

/** Once it is kept it may be told: the app may be closed right then. */
export async function keepRefusal(refusal: Refusal | null): Promise<void> {
  publish(refusal);
  await (refusal ? stored.write(JSON.stringify(refusal)) : stored.erase()).catch(console.debug);
}

/** After a start the canvases know nothing yet. */
export async function restoreRefusal(): Promise<void> {
  const kept = await stored.read().catch(() => null);
  // Older versions kept the bare reason.
  if (kept) publish(kept.startsWith('{') ? JSON.parse(kept) : { reason: kept });
}
