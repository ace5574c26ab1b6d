import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import { GetMandatesDocument } from '@/api/documents/mandates.generated';
import { readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useRefetchScreen } from '@/api/onReturn';
import { refetchQueries } from '@/api/prefetch';
import { retryOnce } from '@/api/retryOnce';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withNumber, withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { KnownOutcome } from '@/app/sending/outcome';
import type { OnceStage } from '@/app/sending/screenSender';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { UseCase } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import { type Completed, complete, findCompleted } from './completion';
import { openCheckout } from './openCheckout';
import { type MandateCheckout, type MandateWish, type OpenMandate, openMandates } from './openMandates';
import { tellMandate } from './tellMandate';
import { watchMandates } from './watchMandates';

/** Whether the mandate was set up, and its id. */
export interface MandateOutcome {
  success: boolean;
  externalId?: string | null;
}

interface Requests {
  /** Has the server create a mandate. Creating it twice does no harm, since only the bank's approval makes it valid. */
  create: (wish: MandateWish) => Promise<MandateCheckout | null | undefined>;
  useCase?: UseCase;
  /** `wish` is what this mandate was started with. The user may have chosen something else since. */
  onOutcome: (outcome: MandateOutcome, wish: MandateWish) => void;
}

/** Why the sheet asks the user whether to go on. "left": they have left the bank's page, or the bank has refused. */
export type MandateTrouble = 'left' | 'unknown';

const NOT_BEGUN = 'Something went wrong. Please try again later.';
const UNKNOWN = 'We do not know yet whether your mandate is set up. Please look at your mandates in a while.';
const UNKNOWN_MS = 30_000;

/** Leads from what the user has chosen to the mandate. */
export function useEmandate({ create, useCase = UseCase.DIRECT, onOutcome }: Requests) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const refetchScreen = useRefetchScreen();
  const errorToast = useErrorToast();
  const isBusy = useRef(false);
  const [stage, setStage] = useState<OnceStage>('idle');
  /** What the sheet asks about. `wish` is what the user wants now: `mandate` may be an earlier one with another limit. */
  const [stopped, setStopped] = useState<{ by: MandateTrouble; mandate: OpenMandate; wish: MandateWish }>();

  /** The usual road. */
  const setUp = async (wish: MandateWish): Promise<void> => {
    const mandate = await begin(wish);
    if (mandate && (await approve(mandate))) await finish(mandate, wish);
  };

  /** Gives nothing if the server creates no mandate: the user has read why. */
  const begin = async (wish: MandateWish): Promise<OpenMandate | undefined> => {
    // Notes the existing mandates before the bank's page opens: a new one is recognised by not being among them.
    const watch = watchMandates(client, { accountNo: wish.payer.accountNo, limit: wish.amount });
    setStage('sending');
    try {
      const checkout = await retryOnce(() => create(wish), navigation.isFocused);
      if (!checkout) throw new Error('The answer holds no checkout');
      errorToast.dismiss();
      return { wish, useCase, checkout, watch, state: { is: 'created' } };
    } catch (error) {
      const failure = readFailure(error);
      const text = failure.kind === 'refused' ? failure.text || NOT_BEGUN : UNREACHABLE_TEXT;
      if (failure.kind !== 'offline') errorToast.show({ text: named(wish, text), type: 'danger', position: 'bottom' });
      // The account may have been deleted meanwhile.
      if (failure.kind === 'refused') refetchScreen();
      return undefined;
    } finally {
      setStage('idle');
    }
  };

  /** Has the user approve it on the bank's page. False if they have not, or the bank has refused. */
  const approve = async (mandate: OpenMandate): Promise<boolean> => {
    openMandates.add(mandate);
    // A link or a notification may have opened another screen, above which the bank's page must not open.
    await new Promise<void>((resolve) => navigation.whenFocused(resolve));
    // On that screen, the user may have started another mandate for this account, which replaces this one.
    if (openMandates.of(mandate.wish) !== mandate) return false;
    const mayBeApproved = await openCheckout(mandate);
    if (!mayBeApproved) {
      openMandates.remove(mandate);
      stop('left', mandate, mandate.wish);
    }
    return mayBeApproved;
  };

  /** Has the server complete it, and tells the outcome. */
  const finish = async (mandate: OpenMandate, wish: MandateWish): Promise<void> => {
    const outcome = await completion.send(mandate, wish);
    if (outcome.is === 'dropped') return;
    if (outcome.is === 'unknown') return stop('unknown', mandate, wish);
    if (!end(mandate, outcome, wish)) await setUp(wish);
  };
  const completion = useSendOnce((mandate: OpenMandate, wish: MandateWish) => ({
    name: 'mandate payment',
    subject: mandate.checkout.orderId ?? '',
    // The same payment always gives the same mandate.
    isIdempotent: true,
    send: () => complete(client, mandate),
    findResult: () => findCompleted(client, mandate),
    onKnown(outcome) {
      // A user who has closed the sheet is told by a toast, and stays where they are.
      const isAwaited = stopped?.mandate === mandate;
      if (isAwaited) setStopped(undefined);
      end(mandate, outcome, isAwaited ? wish : undefined);
    },
  }));

  /** False if this was an earlier mandate with a lower limit than the user wants now. Without a `wish` nobody waits. */
  const end = (mandate: OpenMandate, outcome: KnownOutcome<Completed>, wish?: MandateWish): boolean => {
    openMandates.remove(mandate);
    toast.dismiss(mandate.wish);
    const success = outcome.is === 'done';
    if (success) refetchQueries(client, [GetMandatesDocument, GetPendingActionsDocument]);
    const isAnswer = wish !== undefined && mandate.wish.amount >= wish.amount;
    if (isAnswer) onOutcome({ success, externalId: success ? outcome.answer.externalId : undefined }, mandate.wish);
    else tellMandate(success, mandate.wish);
    return isAnswer;
  };

  const stop = (by: MandateTrouble, mandate: OpenMandate, wish: MandateWish) => {
    setStopped({ by, mandate, wish });
    if (by === 'unknown') navigation.ifAway(() => tellUnknown(mandate.wish));
  };
  const tellUnknown = (wish: MandateWish) =>
    toast.show({ text: named(wish, UNKNOWN), about: wish, buttonText: 'CLOSE', duration: UNKNOWN_MS });
  const named = ({ payer }: MandateWish, text: string) =>
    withSubject(navigation, withNumber(payer.nameOfBank, payer.accountNo, payer.endsIn?.length), text);

  /** The user tries again, here or on another screen. The bank may have approved the earlier mandate meanwhile. */
  const goOn = async (earlier: OpenMandate, wish: MandateWish): Promise<void> => {
    // It was removed when the user left the bank's page.
    openMandates.add(earlier);
    if (earlier.state.is === 'approved' || (await isListed(earlier))) return finish(earlier, wish);
    // The user has left meanwhile. The bank's page must not open above another screen.
    if (!navigation.isFocused()) return stop('unknown', earlier, wish);
    if (earlier.wish.amount !== wish.amount) return setUp(wish);
    // Reopens the bank's page for the same order, which can't be confirmed twice.
    if (await approve(earlier)) await finish(earlier, wish);
  };
  const isListed = async ({ watch }: OpenMandate): Promise<boolean> => {
    setStage('checking');
    return (await watch.find().finally(() => setStage('idle'))) !== undefined;
  };

  /** Ignores the second of two presses. */
  const run = async (press: () => Promise<void>): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    setStopped(undefined);
    await press().finally(() => {
      isBusy.current = false;
    });
  };
  return {
    start(wish: MandateWish): Promise<void> {
      const earlier = openMandates.of(wish);
      return run(() => (earlier && earlier.state.is !== 'created' ? goOn(earlier, wish) : setUp(wish)));
    },
    trouble: stopped?.by,
    /** Goes on after `trouble`. */
    retry: async () => stopped && run(() => goOn(stopped.mandate, stopped.wish)),
    dropTrouble() {
      setStopped(undefined);
      if (stopped?.by === 'unknown') tellUnknown(stopped.mandate.wish);
    },
    isCreating: stage === 'sending',
    stage: completion.stage === 'idle' ? stage : completion.stage,
  };
}
