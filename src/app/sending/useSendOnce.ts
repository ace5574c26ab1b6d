import { useRef, useState } from 'react';
import { useRefetchScreen } from '@/api/onReturn';
import { network } from '@/platform/network';
import { useNavigation } from '../navigation/useNavigation';
import { useIsMounted } from '../useIsMounted';
import { type OnceRequests, type OnceStage, onceSender } from './onceSender';

/**
 * For a request that changes something at the server and must happen once: an order, a sale, a new account. A second press
 * sends nothing while the first one is running, even if the user has left the screen and opened it again. `running`
 * holds the arguments of that press, so that a list can mark its row and disable the others.
 *
 * If the answer gets lost, the server is asked for the result, which may take a minute (`stage` is "checking"). Let the
 * user leave meanwhile, and tell them the outcome by `navigation.ifAway`. After a refusal the screen reads its queries
 * again, since another device may have changed what it shows.
 */
export function useSendOnce<T extends object, Args extends unknown[]>(requests: OnceRequests<T, Args>) {
  const [{ stage, running }, setState] = useState<{ stage: OnceStage; running?: Args }>({ stage: 'idle' });
  const latest = useRef(requests);
  latest.current = requests;
  const isMounted = useIsMounted();
  const { isFocused } = useNavigation();
  const refetchScreen = useRefetchScreen();
  const [send] = useState(() =>
    onceSender<T, Args>(
      {
        name: requests.name,
        isIdempotent: requests.isIdempotent,
        acceptsExisting: requests.acceptsExisting,
        isNonBinding: requests.isNonBinding,
        get subject() {
          return latest.current.subject;
        },
        content: (...args) => latest.current.content?.(...args),
        decidedAt: requests.decidedAt,
        send: (...args) => latest.current.send(...args),
        findResult: requests.findResult && (async (...args) => latest.current.findResult?.(...args)),
        task: async (...args) => latest.current.task?.(...args),
        findTask: requests.findTask,
        updateCache: requests.updateCache && ((...result) => latest.current.updateCache?.(...result)),
        onKnown: requests.onKnown && ((...known) => latest.current.onKnown?.(...known)),
        refresh: async () => isMounted.current && latest.current.refresh?.(),
        refetchScreen,
        isLeft: requests.isLeft ?? (() => !isFocused()),
        isOffline: () => network.current() === 'offline',
      },
      (next, args) => isMounted.current && setState({ stage: next, running: args }),
    ),
  );
  return { stage, running, isBusy: stage !== 'idle', send, checkAgain: send.checkAgain };
}
