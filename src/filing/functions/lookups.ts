import { findBranch, findPinCode, isIfsc, isPinCode } from '@/services/places';
import type { Key } from '@/workflow/types';
import { type Call, readText } from './call';

/**
 * Looks up a code once it is complete, and fills other fields from what was found. A code that was changed meanwhile
 * has a look-up of its own.
 */
async function fillFrom<Found>(
  { runtime }: Call,
  node: Key,
  isComplete: (code: string) => boolean,
  find: (code: string) => Promise<Found | undefined>,
  fill: (found: Found) => void,
): Promise<void> {
  const code = readText(runtime, node);
  if (!isComplete(code)) return;
  const found = await find(code);
  if (!found || !runtime.isCurrent || readText(runtime, node) !== code) return;
  fill(found);
  runtime.rePaintCanvas();
}

export const lookups = {
  PrefillAddressPage(call: Call, [pin, city, state]: Key[]) {
    if (!pin || !city || !state) return undefined;
    return fillFrom(call, pin, isPinCode, findPinCode, ({ Districtname, statename }) => {
      call.runtime.fillIn(city, Districtname);
      // The forms write the names with "&" in other words.
      if (!statename.includes('&')) call.runtime.fillIn(state, statename.replace(/\s/g, ''));
    });
  },

  AutofillIfscBankName(call: Call, [ifsc, bank]: Key[]) {
    if (!ifsc || !bank) return undefined;
    return fillFrom(call, ifsc, isIfsc, findBranch, ({ BANK }) => call.runtime.fillIn(bank, BANK));
  },
};
