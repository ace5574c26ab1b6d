import { useRef, useState } from 'react';
import { type OnceRequests, type OnceStage, onceSender } from './onceSender';
import { useIsOpen } from './useIsOpen';

/**
 * For a request that must not happen twice: an order, a redemption, a mandate. `send` ignores a second press while the
 * first one runs. When the answer gets lost, the caller's own question tells what stands (`stage` is "checking"
 * meanwhile), and the next press asks it again before anything else goes out.
 */
export function useSendOnce<T extends object, Asked extends unknown[]>(requests: OnceRequests<T, Asked>) {
  const [stage, setStage] = useState<OnceStage>('idle');
  const latest = useRef(requests);
  latest.current = requests;
  const isOpen = useIsOpen();
  const [send] = useState(() =>
    onceSender<T, Asked>(
      {
        send: (...asked) => latest.current.send(...asked),
        look: (...asked) => latest.current.look(...asked),
      },
      (next) => isOpen.current && setStage(next),
    ),
  );
  return { stage, isBusy: stage !== 'idle', send };
}
