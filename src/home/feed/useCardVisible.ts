import { useEffect, useRef } from 'react';
import { CardVisibilityEvent } from './events';

type Id = string | null | undefined;

/** Tells a card each time its feed finds it, or any other of these ids, in view or out of it. */
export function useCardVisible(ids: readonly Id[], tell: (isVisible: boolean) => void): void {
  const latest = useRef({ ids, tell });
  latest.current = { ids, tell };
  useEffect(
    () =>
      CardVisibilityEvent.onChanged(({ id, isVisible }) => {
        if (latest.current.ids.includes(id)) latest.current.tell(isVisible);
      }),
    [],
  );
}
