import { useState } from 'react';
import type { FundRecord } from '@/funds/fundIndex';

/** The funds that the user selects for a comparison. `ticked` is undefined while they are not selecting any. */
export function useFundSelection(funds: readonly FundRecord[]) {
  const [ticked, setTicked] = useState<ReadonlySet<number>>();
  const chosen = funds.filter(({ productId }) => ticked?.has(productId));
  return {
    ticked,
    chosen,
    start: () => setTicked(new Set()),
    cancel: () => setTicked(undefined),
    tick: ({ productId }: FundRecord, isTicked: boolean) =>
      setTicked((before) => {
        const next = new Set(before);
        if (isTicked) next.add(productId);
        else next.delete(productId);
        return next;
      }),
  };
}
