import { FILING_REFUSAL } from '@/names/storageKeys';
import { remembered } from '@/services/remembered';
import { Context } from '@/workflow/stores';
import { names } from './names';

/** Why the tax office refused the last attempt: whoever comes back to correct it must still read it. */
const stored = remembered(FILING_REFUSAL);

/** Once it is kept it may be told: the app may be closed right then. */
export async function keepRefusal(reason: string | null): Promise<void> {
  Context.setGlobalContext(names.refusalReason, reason);
  await (reason ? stored.write(reason) : stored.erase()).catch(console.debug);
}

/** After a start the canvases know nothing yet. */
export async function recallRefusal(): Promise<void> {
  const reason = await stored.read().catch(() => null);
  if (reason) Context.setGlobalContext(names.refusalReason, reason);
}
