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
import type { KnownOutcome, PressOutcome } from '@/app/sending/outcome';
import type { OnceStage } from '@/app/sending/screenSender';
import { awaitOutcome } from '@/app/sending/sendOnce';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { useStableCallback } from '@/app/useStableCallback';
import { unreported } from '@/invest/payment/unreported';
import { UseCase } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import { type Completed, completionOf } from './completion';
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

/** False if another press has found out the outcome, or has started another mandate for the account. */
const isOpen = (mandate: OpenMandate) => openMandates.of(mandate.wish) === mandate;

/** An earlier mandate may have a lower limit than the user wants now. */
const isEnough = (mandate: OpenMandate, wish: MandateWish) => mandate.wish.amount >= wish.amount;

/** Leads from what the user has chosen to the mandate. The README shows the way. */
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

  /**
   * Leads the user to the bank's page. False if the mandate can't have been approved there: they have left the page, the
   * bank has refused, or another mandate has replaced this one.
   */
  const approve = async (mandate: OpenMandate): Promise<boolean> => {
    openMandates.add(mandate);
    // A link or a notification may have opened another screen, above which the bank's page must not open.
    await new Promise<void>((resolve) => navigation.whenFocused(resolve));
    // On that screen, the user may have started another mandate for this account, which replaces this one.
    if (!isOpen(mandate)) return false;
    const mayBeApproved = await openCheckout(mandate);
    if (!mayBeApproved) {
      openMandates.remove(mandate);
      setStopped({ by: 'left', mandate, wish: mandate.wish });
    }
    return mayBeApproved;
  };

  /** Has the server complete it, and tells the outcome. */
  const finish = async (mandate: OpenMandate, wish: MandateWish) => tell(mandate, await findOutcome(mandate), wish);

  const completion = useSendOnce((mandate: OpenMandate) => completionOf(client, mandate));
  const findOutcome = async (mandate: OpenMandate): Promise<PressOutcome<Completed>> => {
    if (mandate.state.is === 'approved') return completion.send(mandate);
    setStage('checking');
    const externalId = await mandate.watch.find().finally(() => setStage('idle'));
    return externalId ? { is: 'done', answer: { externalId } } : { is: 'unknown' };
  };

  const tell = async (mandate: OpenMandate, outcome: PressOutcome<Completed>, wish: MandateWish): Promise<void> => {
    if (outcome.is === 'dropped') return;
    // If the phone is offline, the server has not refused the mandate.
    const isUnknown = outcome.is === 'unknown' || (outcome.is === 'refused' && outcome.isOffline);
    if (isUnknown) return tellUnknown(mandate, wish);
    end(mandate, outcome, wish);
    if (!isEnough(mandate, wish)) await setUp(wish);
  };

  /** Without a `wish`, nobody waits for the outcome on this page. */
  const end = (mandate: OpenMandate, outcome: KnownOutcome<Completed>, wish?: MandateWish): void => {
    const { state } = mandate;
    openMandates.remove(mandate);
    if (state.is === 'approved') void unreported.settle(state.paymentId);
    // Another try, on a screen that the user has left, may have told it right before.
    toast.dismiss(mandate.wish);
    const success = outcome.is === 'done';
    if (success) refetchQueries(client, [GetMandatesDocument, GetPendingActionsDocument]);
    const externalId = success ? outcome.answer.externalId : undefined;
    if (wish && isEnough(mandate, wish)) onOutcome({ success, externalId }, mandate.wish);
    else tellMandate(success, mandate.wish);
  };

  const tellUnknown = (mandate: OpenMandate, wish: MandateWish) => {
    setStopped({ by: 'unknown', mandate, wish });
    navigation.ifAway(() => toastUnknown(mandate.wish));
    const onKnown = (outcome: KnownOutcome<Completed>) => endLate(mandate, outcome, wish);
    awaitOutcome({ ...completionOf(client, mandate), isFocused: navigation.isFocused, onKnown });
  };
  /** A user who has closed the sheet meanwhile is told by a toast, and stays where they are. */
  const endLate = useStableCallback((mandate: OpenMandate, outcome: KnownOutcome<Completed>, wish: MandateWish) => {
    // Another try of the user tells the outcome, or has told it.
    if (isBusy.current || !isOpen(mandate)) return;
    const isAwaited = stopped?.mandate === mandate;
    if (isAwaited) setStopped(undefined);
    end(mandate, outcome, isAwaited ? wish : undefined);
    // The form may still ask for a mandate that the user has by now.
    if (!isAwaited) refetchScreen();
  });
  const toastUnknown = (wish: MandateWish) =>
    toast.show({ text: named(wish, UNKNOWN), about: wish, buttonText: 'CLOSE', duration: UNKNOWN_MS });
  const named = ({ payer }: MandateWish, text: string) =>
    withSubject(navigation, withNumber(payer.nameOfBank, payer.accountNo, payer.endsIn?.length), text);

  /** The user tries again, here or on another screen. The bank may have approved the earlier mandate meanwhile. */
  const goOn = async (earlier: OpenMandate, wish: MandateWish): Promise<void> => {
    // It may have been removed, when the user left the bank's page.
    openMandates.add(earlier);
    const outcome = await findOutcome(earlier);
    // The bank's page must not open above another screen, to which the user has gone meanwhile.
    const mayBeReopened = earlier.state.is === 'opened' && outcome.is === 'unknown' && navigation.isFocused();
    if (!mayBeReopened) return tell(earlier, outcome, wish);
    if (earlier.wish.amount !== wish.amount) return setUp(wish);
    // It is the same order, which can't be confirmed twice.
    if (await approve(earlier)) await finish(earlier, wish);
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
      // The bank's page of one that is only "created" was never opened.
      return run(() => (earlier && earlier.state.is !== 'created' ? goOn(earlier, wish) : setUp(wish)));
    },
    trouble: stopped?.by,
    /** Goes on after `trouble`. */
    retry: async () => stopped && run(() => goOn(stopped.mandate, stopped.wish)),
    dropTrouble() {
      setStopped(undefined);
      if (stopped?.by === 'unknown' && isOpen(stopped.mandate)) toastUnknown(stopped.mandate.wish);
    },
    isCreating: stage === 'sending',
    stage: completion.stage === 'idle' ? stage : completion.stage,
  };
}
