import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetMandatesQuery, useGetSipOrdersQuery } from '@/api/documents/mandates.generated';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { withSubject } from '@/app/messages/withSubject';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { useGetOrderHistoryQuery } from '@/invest/documents.generated';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { opener } from '@/platform/opener';
import { toast } from '@/platform/toast';
import { STATUS_VALID_MS } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { commonConstants } from '@/services/assets';
import { logError } from '@/services/errors';
import { mailtoLink } from '@/services/mailtoLink';
import { isAndroid } from '@/services/platformChecks';
import { NO_FIGURE, rupees } from '@/services/rupeeFormat';
import { getSupportEmailBody } from '@/services/supportMail';
import { Button, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { FootBar } from '@/ui/widgets/FootBar';
import { QueryView } from '@/ui/widgets/QueryView';
import { CancelOrPauseSheet, type MandateQuestion } from './CancelOrPauseSheet';
import { MandateItem } from './MandateItem';
import {
  getSipAmount,
  headingOf,
  isMandateMissing,
  type ListedMandate,
  type Mandates,
  payerOf,
  waitingOrders,
} from './mandateFigures';
import { unlockPhone } from './unlockPhone';
import { useMandateCancellation } from './useMandateCancellation';

const NOTHING_YET = 'You have not set up any automated payment instruction for your SIPs yet';
const WHY =
  'Set up a mandate now to automate your monthly SIP payments. Ensure hassle free payments and higher growth of your investments';
const ENDING = 'Mandate will be cancelled in 48-72 hours';
const OVER = 'This mandate is cancelled already';
const NOT_CANCELLED = 'Something went wrong. Please try again later.';
const NOT_KNOWN =
  'We could not find out whether your mandate is being cancelled. Please look at your mandates in a while.';

const styles = StyleSheet.create({
  tab: { flex: 1 },
  list: { flexGrow: 1, padding: DIMENS.padding, gap: DIMENS.margin },
  button: { margin: 0 },
});

/** The tab with the mandates, and the button to set one up. */
export function MandatesTab() {
  const navigation = useNavigation();
  const theme = useTheme();
  const mandates = useGetMandatesQuery({ fetchPolicy: 'cache-and-network' });
  const sipOrders = useGetSipOrdersQuery({ fetchPolicy: 'cache-and-network' });
  const sips = sipOrders.data?.sipOrders;
  const orders = useGetOrderHistoryQuery({ fetchPolicy: 'cache-and-network' });
  const cancellation = useMandateCancellation(mandates.refetch);
  const changing = cancellation.running?.[0];
  const [chosen, setChosen] = useState<ListedMandate>();
  const loaded = mandates.data?.mandates;
  // With the limit, since the same account may already have a second mandate that is to replace this one.
  const limit = chosen?.mandateAmount ? `, up to ${rupees(chosen.mandateAmount, { tight: true })}` : '';
  const which = chosen && `${payerOf(chosen, loaded)}${limit}`;
  const [isOpen, setOpen] = useState(false);
  const isAsked = useRef(isOpen);
  isAsked.current = isOpen;
  /** Only one prompt to unlock the phone at a time. */
  const isUnlocking = useRef(false);
  const [question, setQuestion] = useState<MandateQuestion>('cancel');

  const ask = (next: MandateQuestion) => (mandate: ListedMandate) => {
    setChosen(mandate);
    setQuestion(next);
    setOpen(true);
  };
  const tell = (message: string, color: ColorToken, validFor?: number) => {
    const text = withSubject(navigation, which, message);
    toast.show({ text, duration: 3000, position: 'bottom', backgroundColor: theme[color], validFor });
    const extraInfo = { label: 'Pop up', analyticsBankDetails: { type: 'mutualFund' }, message };
    recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo });
  };

  /** Asks the support by mail: without a phone lock to protect the request, a person has to check it. */
  const mailRequest = async (mandate: ListedMandate) => {
    const facts = ` Bank Name: ${headingOf(mandate, loaded)}\nMonthly Sip Amount: ${getSipAmount(mandate, sips) ?? NO_FIGURE}`;
    const address = mailtoLink({
      to: commonConstants.email.invest,
      subject: 'Vontra | Mutual funds | Mandate Cancellation request',
      body: `\n\n\n${facts}\n\n\n${await getSupportEmailBody()}`,
    });
    await opener.openLink(address);
  };

  const cancel = async (mandate: ListedMandate) => {
    if (isUnlocking.current) return;
    isUnlocking.current = true;
    const unlocking = isAndroid() ? unlockPhone() : 'unlocked';
    const lock = await Promise.resolve(unlocking).finally(() => {
      isUnlocking.current = false;
    });
    // Closing the question meanwhile cancels the request.
    if (lock === 'refused' || !isAsked.current) return;
    setOpen(false);
    if (lock === 'noLock') return mailRequest(mandate);
    const outcome = await cancellation.send(mandate.externalId);
    if (needsNoMessage(outcome)) return;
    if (outcome.is === 'refused') return tell(outcome.text ?? NOT_CANCELLED, Color.Error);
    if (outcome.is === 'unknown') return tell(NOT_KNOWN, Color.ConrastBG);
    if (outcome.answer.isOver) tell(OVER, Color.ConrastBG);
    else tell(ENDING, Color.ConrastBG, STATUS_VALID_MS);
  };

  const list = (title: string, listed: readonly ListedMandate[], all: Mandates) =>
    listed.length > 0 ? (
      <>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          {title}
        </TextView>
        {listed.map((mandate) => (
          <MandateItem
            heading={headingOf(mandate, all)}
            isChanging={changing === mandate.externalId}
            isHeld={changing !== undefined}
            key={mandate.externalId}
            mandate={mandate}
            onCancelMandate={ask('cancel')}
            onPauseSip={ask('pause')}
            sipAmount={getSipAmount(mandate, sips)}
          />
        ))}
      </>
    ) : null;

  const content = (all: Mandates) => (
    <View style={styles.tab}>
      <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
        {all.APPROVED.length + all.DEACTIVATED.length === 0 ? (
          <EmptyState drawing="no-mandate" text={WHY} title={NOTHING_YET} />
        ) : null}
        {list('Bank mandates', all.APPROVED, all)}
        {list('Cancelled bank mandates', all.DEACTIVATED, all)}
      </ScrollView>
      {isMandateMissing(all, sips) ? (
        <FootBar>
          <Button
            label="Setup Mandate"
            onPress={() => void navigateToCreateMandate(navigation, { useCase: UseCase.DIRECT })}
            style={styles.button}
            trackingData={{ extraInfo: { label: 'Setup' } }}
          />
        </FootBar>
      ) : null}
    </View>
  );
  return (
    <View style={styles.tab}>
      <QueryView failure="page" pick={(data) => data.mandates} query={mandates}>
        {content}
      </QueryView>
      <CancelOrPauseSheet
        mandate={chosen}
        onAskPause={() => setQuestion('pause')}
        onCancelMandate={() =>
          chosen && void cancel(chosen).catch((error) => logError(error, { message: 'mandate not cancelled' }))
        }
        onClose={() => setOpen(false)}
        onPause={() => {
          setOpen(false);
          leaveFlow(navigation, [], RouteNames.MAIN_ROUTE, { path: 'SIPs' });
        }}
        open={isOpen}
        question={question}
        waiting={chosen ? waitingOrders(chosen, orders.data?.orderHistory) : []}
        which={which}
      />
    </View>
  );
}
