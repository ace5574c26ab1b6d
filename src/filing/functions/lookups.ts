import { algoliaIFSCIndex, searchIndex } from '@/services/search';
import { ALGOLIA_PIN_CODE_INDEX } from '@/services/searchIndexes';
import type { Key } from '@/workflow/types';
import { type Call, readText } from './call';

interface PinCode {
  Districtname: string;
  statename: string;
}

const pinCodes = searchIndex<PinCode>(ALGOLIA_PIN_CODE_INDEX);

const PIN_LENGTH = 6;
const IFSC_LENGTH = 11;

/**
 * Looks up a code once it is complete, and fills other fields from the first hit. A code that was changed meanwhile
 * has a look-up of its own.
 */
async function fillFrom<Hit>(
  { runtime }: Call,
  node: Key,
  length: number,
  search: (code: string) => Promise<{ hits: Hit[] }>,
  fill: (hit: Hit) => void,
): Promise<void> {
  const code = readText(runtime, node);
  if (code.length !== length) return;
  const [hit] = (await search(code)).hits;
  if (!hit || !runtime.isCurrent || readText(runtime, node) !== code) return;
  fill(hit);
  runtime.rePaintCanvas();
}

export const lookups = {
  PrefillAddressPage(call: Call, [pin, city, state]: Key[]) {
    if (!pin || !city || !state) return undefined;
    return fillFrom(
      call,
      pin,
      PIN_LENGTH,
      (code) => pinCodes.search(code),
      (hit) => {
        call.runtime.setToCanvasStore(city, hit.Districtname);
        // The forms write the names with "&" in other words.
        if (!hit.statename.includes('&')) call.runtime.setToCanvasStore(state, hit.statename.replace(/\s/g, ''));
      },
    );
  },

  AutofillIfscBankName(call: Call, [ifsc, bank]: Key[]) {
    if (!ifsc || !bank) return undefined;
    return fillFrom(
      call,
      ifsc,
      IFSC_LENGTH,
      (code) => algoliaIFSCIndex.search(code),
      (hit) => call.runtime.setToCanvasStore(bank, hit.BANK),
    );
  },
};
