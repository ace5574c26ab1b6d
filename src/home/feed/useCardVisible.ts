import { useEffect, useRef } from 'react';
import { CardVisibilityEvent } from './events';

type Id = string | null | undefined;

/** Tells a card whether it, or another card of these ids, is in view. It may be called twice with the same value. */
export function useCardVisible(ids: readonly Id[], onChange: (isVisible: boolean) => void): void {
  const latest = useRef({ ids, onChange });
  latest.current = { ids, onChange };
  useEffect(
    () =>
      CardVisibilityEvent.onChanged(({ id, isVisible }) => {
        if (latest.current.ids.includes(id)) latest.current.onChange(isVisible);
      }),
    [],
  );
}
