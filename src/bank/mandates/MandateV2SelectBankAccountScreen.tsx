import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import {
  CreateMandateV2Document,
  useCheckMandateAvailabilityQuery,
  useGetSipOrdersAndMinMandateAmtQuery,
} from '@/api/documents/mandates.generated';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { MANDATE_ORIGIN, type MandateOrigin, MandateSuccessEvent } from '@/app/navigation/mandateSuccess';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useUserBankAccountsForPaymentQuery } from '@/invest/documents.generated';
import { Color } from '@/names/colors';
import { EVENT_RADIO_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { distinctEnding } from '@/services/accountDigits';
import { recordPress } from '@/services/analytics';
import { MAX_MANDATE_AMOUNT } from '@/services/mandateLimits';
import { rupees } from '@/services/rupeeFormat';
import { Button, Header, Icon, TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { preloadPicture } from '@/ui/widgets/AssetImage';
import { Page } from '@/ui/widgets/Page';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { LimitField } from './LimitField';
import { MandateProgress } from './MandateProgress';
import { MandateTroubleSheet } from './MandateTroubleSheet';
import { LEAST_LIMIT, limitProblem, proposedLimit } from './mandateFigures';
import { NoVerifiedBank } from './NoVerifiedBank';
import type { MandateWish } from './openMandates';
import { type Account, namedAccount, PayingAccount } from './PayingAccount';
import { resultPicture } from './resultPicture';
import { tellMandate } from './tellMandate';
import { type MandateOutcome, useEmandate } from './useEmandate';

export interface MandateV2SelectBankAccountParams {
  /** A text below the amount. */
  selectBankAccountDescription?: string;
  /** The flow that has opened this screen for its result. It gets the outcome and closes the screen. */
  origin?: MandateOrigin;
  bankAccountToPreselect?: number;
  customMandateAmount?: number;
  customMinMandateAmount?: number;
  /** The amount that this flow is about to have debited. The mandate must allow more than that. */
  debit?: number;
}

const TOO_LOW = 'Your Auto-pay limit is less than the investment amount. Please setup the Auto-pay again.';
const enough = ({ mandateAmount }: { mandateAmount?: number | null }) =>
  `Your Auto-pay limit of ${rupees(mandateAmount ?? 0)} is enough by now. You need no other one.`;
const NEED_UNKNOWN = 'We could not find out how much your SIPs need. Enter an amount of your own, or try again.';
const LIMIT_UNKNOWN = 'We could not find out whether your Auto-pay limit is enough for this investment.';
const FAILED = 'Mandate failed. Please try after 15 mins';
/** For a user who has left. They may have ordered the same meanwhile, with this mandate or in another way. */
const OPEN_ENDS: Record<MandateOrigin, string> = {
  AUTOPAY_LATER_ORDER: 'Your orders show whether one was placed with it.',
  SWITCH_SIP: 'Your SIPs show whether one was switched with it.',
};

const styles = StyleSheet.create({
  list: { padding: DIMENS.padding, gap: DIMENS.margin },
  accounts: { gap: DIMENS.margin },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  text: { flex: 1 },
  foot: { padding: DIMENS.padding, gap: DIMENS.marginMedium, borderTopWidth: 2 },
  amount: { flexDirection: 'row', alignItems: 'flex-start', gap: DIMENS.marginMedium },
  half: { flex: 1 },
  button: { margin: 0 },
});

const NOTICES = {
  enough: { icon: 'checkmark', iconColor: Color.Success, color: Color.Success, ground: Color.SuccessBG },
  tooLow: { icon: 'warning', iconColor: Color.Processing02, color: Color.Warning, ground: Color.TagBG },
} as const;

function Notice({ is, text }: { is: keyof typeof NOTICES; text: string }) {
  const theme = useTheme();
  const { icon, iconColor, color, ground } = NOTICES[is];
  return (
    <LiveRegion style={[styles.notice, { backgroundColor: theme[ground] }]}>
      <Icon color={iconColor} name={icon} size={24} />
      <TextView color={color} style={styles.text} type={TextType.Body3}>
        {text}
      </TextView>
    </LiveRegion>
  );
}

/** Asks for the account that pays automatically, and for the highest amount. */
export default function MandateV2SelectBankAccountScreen() {
  const navigation = useNavigation();
  const client = useApolloClient();
  const theme = useTheme();
  const foot = useFootBar();
  const params = useParams<'MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN'>();
  const { selectBankAccountDescription, origin, bankAccountToPreselect, customMandateAmount } = params;
  const isForLaterOrder = origin === MANDATE_ORIGIN.AUTOPAY_LATER_ORDER;

  const accounts = useUserBankAccountsForPaymentQuery({ fetchPolicy: 'network-only' });
  const rows = (accounts.data?.userBankAccountsForPayment ?? []).filter(
    (account): account is Account => account?.verified === true,
  );
  const [chosenId, setChosenId] = useState(bankAccountToPreselect);
  const chosen = rows.find(({ id, primary }) => (chosenId ? id === chosenId : primary));
  // The shown account stays chosen, even if another one becomes the primary account meanwhile.
  if (chosen && !chosenId) setChosenId(chosen.id);

  const needs = useGetSipOrdersAndMinMandateAmtQuery({
    fetchPolicy: 'network-only',
    variables: { useCase: UseCase.DIRECT },
  });
  const minimum = needs.data?.minMandateAmt ?? 0;
  const [typed, setTyped] = useState(customMandateAmount);
  const amount = typed ?? (minimum > 0 ? proposedLimit(minimum) : LEAST_LIMIT);
  const isProposing = typed === undefined && needs.loading && !needs.data;
  /** The server's minimum could not be loaded. Then only an amount that the user enters can be confirmed. */
  const isNeedUnknown = typed === undefined && !needs.loading && !needs.data;
  const { customMinMandateAmount = LEAST_LIMIT, debit } = params;
  const problem = limitProblem(amount, Math.min(MAX_MANDATE_AMOUNT, customMinMandateAmount), debit);

  // A mandate may have been set up elsewhere since this screen was opened.
  const check = useCheckMandateAvailabilityQuery({
    variables: { useCase: UseCase.DIRECT, bankDetailsId: chosen?.id, amount: debit },
    // The flow that leads here has usually asked this already.
    fetchPolicy: 'cache-and-network',
    skip: debit === undefined || !chosen,
  });
  const found = debit === undefined ? undefined : check.data?.checkMandateAvailability;
  const existing = found && (found.mandateAmount ?? 0) > (debit ?? 0) ? found : undefined;
  const isChecked = Boolean(check.data) && !check.error;
  /** An existing mandate may be enough. Until that is known, no other one can be set up. */
  const isUnchecked = isForLaterOrder && Boolean(chosen) && !isChecked;

  useEffect(() => preloadPicture(resultPicture(true)), []);

  const end = ({ success, externalId }: MandateOutcome, wish: MandateWish) => {
    const { amount: mandateAmount, payer } = wish;
    // The flow that needs it goes on now, and tells how it ends.
    const isGoingOn = origin && navigation.isFocused();
    if (!isGoingOn) navigation.ifAway(() => tellMandate(success, wish));
    if (origin) {
      return navigation.whenFocused(() => {
        if (!success) toast.show({ text: FAILED, type: 'danger', duration: 5000 });
        MandateSuccessEvent.notifyChanged({ success, mandateExternalId: externalId, mandateAmount });
      });
    }
    const details = namedAccount(payer);
    const result = { isSuccess: success, amount: mandateAmount, ...details, endsIn: payer.endsIn, details: [details] };
    // After a success the back button must not lead into setting up a second mandate.
    const open = success ? navigation.replace : navigation.push;
    navigation.whenFocused(() => open(RouteNames.MANDATE_V2_SUCCESS_OR_FAILURE, result));
  };
  const mandate = useEmandate({
    async create({ amount: limit, payer }) {
      const createMandateRequest = {
        maxAmount: String(limit),
        frequencyType: 'MONTHLY',
        mandateMethod: 'netbanking',
        useCase: UseCase.DIRECT,
        bankId: String(payer.id),
      };
      const { data } = await client.mutate({ mutation: CreateMandateV2Document, variables: { createMandateRequest } });
      return data?.createMandateV2?.checkoutParams;
    },
    onOutcome: end,
  });

  const errorToast = useErrorToast();
  const choose = (account: Account) => {
    // The amount shows what is wrong with it only after it is left.
    Keyboard.dismiss();
    if (account.id === chosen?.id) return;
    setChosenId(account.id);
    errorToast.dismiss();
    const extraInfo = { label: 'Add', header: 'Mandate Bank Select', details: [namedAccount(account)] };
    recordPress({ eventName: EVENT_RADIO_BUTTON_CLICKED, extraInfo });
  };
  const confirm = () => {
    if (existing) {
      // This is a second press, and the first one has already led on.
      if (!navigation.isFocused()) return;
      const { externalId, mandateAmount } = existing;
      return MandateSuccessEvent.notifyChanged({ success: true, mandateExternalId: externalId, mandateAmount });
    }
    if (chosen) {
      // Keeps the confirmed amount, even if another one would be proposed later.
      setTyped(amount);
      const payer = { ...chosen, endsIn: distinctEnding(chosen, rows) };
      return void mandate.start({ amount, payer, openEnd: origin && OPEN_ENDS[origin] });
    }
    errorToast.show({ text: 'Please choose a bank for e-mandate', type: 'danger', duration: 3500 });
  };

  const unknown = isNeedUnknown
    ? { text: NEED_UNKNOWN, query: needs }
    : isUnchecked && !check.loading && { text: LIMIT_UNKNOWN, query: check };
  const confirmButton = (isDisabled: boolean) => (
    <Button
      disabled={isDisabled}
      label="Confirm"
      onPress={confirm}
      style={styles.button}
      trackingData={{ extraInfo: { details: [namedAccount(chosen)] } }}
    />
  );

  return (
    <Page>
      <Header elevated={false} onBackPress={() => navigation.goBack()} showBackbutton title="Select bank and amount" />
      <QueryView failure="page" pick={(data) => data.userBankAccountsForPayment} query={accounts}>
        {(listed) =>
          rows.length === 0 ? (
            <NoVerifiedBank accounts={listed.length} visible />
          ) : (
            <>
              <ScrollView contentContainerStyle={styles.list} style={styles.text}>
                {existing ? (
                  <Notice is="enough" text={enough(existing)} />
                ) : isForLaterOrder && isChecked ? (
                  <Notice is="tooLow" text={TOO_LOW} />
                ) : null}
                <View accessibilityRole="radiogroup" style={styles.accounts}>
                  {rows.map((account) => (
                    <PayingAccount
                      account={account}
                      isChosen={account === chosen}
                      isLocked={isForLaterOrder && account.id !== bankAccountToPreselect}
                      key={account.id}
                      listed={rows}
                      onPress={() => choose(account)}
                    />
                  ))}
                </View>
              </ScrollView>
              <View ref={foot} style={[styles.foot, { borderColor: theme[Color.Border1] }]}>
                {existing ? (
                  confirmButton(false)
                ) : (
                  <>
                    <TextView accessibilityRole="header" type={TextType.Headline4}>
                      Auto-pay amount
                    </TextView>
                    <View style={styles.amount}>
                      <View style={styles.half}>
                        {isProposing ? (
                          <Placeholder style={{ width: '100%', height: 46 }} />
                        ) : (
                          <LimitField amount={amount} label="Auto-pay amount" onChange={setTyped} problem={problem} />
                        )}
                      </View>
                      <View style={styles.half}>
                        {confirmButton(Boolean(problem) || isProposing || isNeedUnknown || isUnchecked)}
                      </View>
                    </View>
                  </>
                )}
                {unknown ? (
                  <LiveRegion>
                    <TextView color={Color.Error} type={TextType.Body3}>
                      {unknown.text}
                    </TextView>
                    <TextView
                      accessibilityRole="button"
                      color={Color.Primary}
                      onPress={() => void unknown.query.refetch().catch(console.debug)}
                      type={TextType.Action}
                    >
                      Try again
                    </TextView>
                  </LiveRegion>
                ) : null}
                {selectBankAccountDescription ? (
                  <TextView color={Color.Text3} type={TextType.Body}>
                    {selectBankAccountDescription}
                  </TextView>
                ) : null}
              </View>
            </>
          )
        }
      </QueryView>
      <MandateTroubleSheet onClose={mandate.dropTrouble} onRetry={mandate.retry} trouble={mandate.trouble} />
      <MandateProgress mandate={mandate} />
    </Page>
  );
}
