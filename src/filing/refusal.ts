import { FILING_REFUSAL } from '@/names/storageKeys';
import { parseStored } from '@/platform/store/parseStored';
import { storedValue } from '@/services/storedValue';
import { Context } from '@/workflow/stores';
import { names } from './names';

/** Why the tax office refused the last attempt. Stored, since the user may come back later to correct it. */
const stored = storedValue(FILING_REFUSAL);

export interface Refusal {
  reason: string;
  /** The value that did not match, as it was sent. */
  detail?: string;
}

function publish(refusal: Refusal | null): void {
  Context.setGlobalContext(names.refusalReason, refusal?.reason ?? null);
  Context.setGlobalContext(names.refusedDetail, refusal?.detail ?? null);
}

/**
 * Shows the refusal on the canvases and stores it. Await this before you tell the user, who may close the app right
 * then.
 */
export async function keepRefusal(refusal: Refusal | null): Promise<void> {
  publish(refusal);
  await (refusal ? stored.write(JSON.stringify(refusal)) : stored.erase()).catch(console.debug);
}

/** After a start of the app: shows the stored refusal on the canvases again. */
export async function restoreRefusal(): Promise<void> {
  const kept = await stored.read().catch(() => null);
  // Older versions stored only the reason.
  if (kept) publish(parseStored<Refusal>(kept, { reason: kept }));
}
