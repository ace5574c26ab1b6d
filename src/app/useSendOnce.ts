import { useRef, useState } from 'react';
import { type OnceRequests, type OnceStage, onceSender } from './onceSender';
import { useIsOpen } from './useIsOpen';

/**
 * For a request that must not happen twice: an order, a redemption, a mandate. `send` drops a second press while the
 * first one runs; `running` is what that one asked for, so that a list can show its row and hold the others. When the answer gets lost, the caller's own question tells what stands (`stage` is "checking"
 * meanwhile), and the next press asks it again before anything else goes out.
 */
export function useSendOnce<T extends object, Asked extends unknown[]>(requests: OnceRequests<T, Asked>) {
  const [{ stage, running }, setState] = useState<{ stage: OnceStage; running?: Asked }>({ stage: 'idle' });
  const latest = useRef(requests);
  latest.current = requests;
  const isOpen = useIsOpen();
  const [send] = useState(() =>
    onceSender<T, Asked>(
      {
        send: (...asked) => latest.current.send(...asked),
        look: (...asked) => latest.current.look(...asked),
        subject: (...asked) => latest.current.subject?.(...asked) ?? '',
        refresh: async () => isOpen.current && latest.current.refresh?.(),
      },
      (next, asked) => isOpen.current && setState({ stage: next, running: asked }),
    ),
  );
  return { stage, running, isBusy: stage !== 'idle', send };
}
