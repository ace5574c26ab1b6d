import { useRef, useState } from 'react';
import { useReadAgain } from '@/api/onReturn';
import { useIsOpen } from '../useIsOpen';
import { type OnceRequests, type OnceStage, onceSender } from './onceSender';

/**
 * For whatever changes something at the server and must happen once: an order, a sale, a new account. `send` drops a
 * second press while the first one runs, on this screen or after it was left and opened again. `running` is what that
 * one asked for, so that a list can show its row and hold the others. When the answer gets lost, the server is asked
 * what stands (`stage` is "checking" meanwhile), which may take a minute: let the user leave, and tell those who did by
 * `navigation.ifAway`. After a refusal the screen reads again by itself: another device may have changed what it shows.
 */
export function useSendOnce<T extends object, Asked extends unknown[]>(requests: OnceRequests<T, Asked>) {
  const [{ stage, running }, setState] = useState<{ stage: OnceStage; running?: Asked }>({ stage: 'idle' });
  const latest = useRef(requests);
  latest.current = requests;
  const isOpen = useIsOpen();
  const readAgain = useReadAgain();
  const [send] = useState(() =>
    onceSender<T, Asked>(
      {
        name: requests.name,
        isIdempotent: requests.isIdempotent,
        acceptsExisting: requests.acceptsExisting,
        isNonBinding: requests.isNonBinding,
        get subject() {
          return latest.current.subject;
        },
        content: (...asked) => latest.current.content?.(...asked),
        decidedAt: requests.decidedAt,
        send: (...asked) => latest.current.send(...asked),
        findResult: requests.findResult && (async (...asked) => latest.current.findResult?.(...asked)),
        show: (...done) => latest.current.show?.(...done),
        refresh: async () => isOpen.current && latest.current.refresh?.(),
        readAgain,
      },
      (next, asked) => isOpen.current && setState({ stage: next, running: asked }),
    ),
  );
  return { stage, running, isBusy: stage !== 'idle', send, checkAgain: send.checkAgain };
}
