import { useState } from 'react';
import type { FundRecord } from '@/funds/fundIndex';

/** The funds ticked for a comparison; nothing while none are being chosen. */
export function useChoice(funds: readonly FundRecord[]) {
  const [ticked, setTicked] = useState<ReadonlySet<number>>();
  const chosen = funds.filter(({ productId }) => ticked?.has(productId));
  return {
    ticked,
    chosen,
    begin: () => setTicked(new Set()),
    end: () => setTicked(undefined),
    tick: ({ productId }: FundRecord, isTicked: boolean) =>
      setTicked((before) => {
        const next = new Set(before);
        if (isTicked) next.add(productId);
        else next.delete(productId);
        return next;
      }),
  };
}
