import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetPackDetailsForAppQuery } from '@/api/documents/packs.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordPress, recordValidationErrorEvent } from '@/services/analytics';
import { NumberFormatUtils } from '@/services/numberFormat';
import { rupees } from '@/services/rupeeFormat';
import { Button, Header, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { PhoneVerificationBottomSheet } from '@/ui/widgets/sheets';
import { PACK_REQUIREMENTS } from '../beforePayment/gates';
import { useInvestNow } from '../beforePayment/useInvestNow';
import { FundDistributionSheet } from './FundDistributionSheet';
import { PackFundsPanel } from './PackFundsPanel';
import { PackInfoPanel } from './PackInfoPanel';
import { modeOf } from './PacksFlowInvestmentDetailsScreenUtils';
import { buildPackCart, kindText, packPaymentParams, reportedFunds } from './packCart';
import {
  amountOf,
  applyFunds,
  chooseAmount,
  chooseMode,
  isChoiceChanged,
  type OfferedPack,
  type PackChoice,
  paidOf,
  startChoice,
  validateChoice,
  withSipDates,
} from './packChoice';
import { useBackConfirmation } from './useBackConfirmation';

export interface PacksFlowInvestmentDetailsParams extends OfferedPack {
  /** For the screen view event in analytics. */
  productId?: string | number;
  productName?: string;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  paid: { textAlign: 'center', marginBottom: DIMENS.mediumMargin },
  button: { margin: 0 },
});

/**
 * "no": only the minimum is shown. "noted": the message about the amount is shown, but not as an error while the field
 * has focus.
 */
type Validation = 'no' | 'noted' | 'yes';

function useAmountVerdict(choice: PackChoice) {
  const [validation, setValidation] = useState<Validation>('yes');
  const investingAmount = amountOf(choice);
  const verdict = validateChoice(choice);
  const least = choice.packInfo[modeOf(choice.isSipSelected)].minAmount;
  const isError = validation === 'yes' && verdict.shouldShowError;
  const leastText = least > 0 ? `Min Investment ${NumberFormatUtils.convertAmountToIndianFormat(least)}` : '';
  const description = validation === 'no' ? leastText : verdict.message;
  useEffect(() => {
    if (!isError) return;
    const extraInfo = { fieldName: kindText(choice), errorMessage: description, investingAmount };
    recordValidationErrorEvent({ extraInfo });
  }, [isError, description, investingAmount]);
  return {
    isRefused: verdict.shouldShowError,
    isTooSmall: investingAmount < least,
    isError,
    description,
    setValidation,
  };
}

/**
 * False from leaving this screen until the transition back has ended: the second tap of a double tap on the screen
 * above must not press the button below it.
 */
function useIsBack() {
  const navigation = useNavigation();
  const isBack = useRef(true);
  useEffect(() => {
    const listeners = [
      navigation.addListener('willBlur', () => {
        isBack.current = false;
      }),
      navigation.addListener('didFocus', () => {
        isBack.current = true;
      }),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [navigation]);
  return isBack;
}

/** The pack that the screen was opened with, but with the SIP dates that are offered now. */
function useLatestSipDates(pack: OfferedPack): OfferedPack {
  const variables = { id: String(pack.packInfo.id) };
  const { data } = useGetPackDetailsForAppQuery({ variables, fetchPolicy: 'cache-and-network' });
  const { allowedSipDates } = data?.getPackDetailsForApp?.packInfo ?? pack.packInfo;
  return { ...pack, packInfo: { ...pack.packInfo, allowedSipDates } };
}

function InvestForm({ pack }: { pack: OfferedPack }) {
  const navigation = useNavigation();
  const offered = useLatestSipDates(pack);
  const [chosen, setChoice] = useState(() => startChoice(offered));
  const choice = withSipDates(chosen, offered);
  const [isFocused, setFocused] = useState(false);
  const [isChartOpen, setChartOpen] = useState(false);
  const isBack = useIsBack();
  const { isRefused, isTooSmall, isError, description, setValidation } = useAmountVerdict(choice);
  const [begunAt] = useState(() => Date.now());
  const { phoneSheet, isWaiting, invest } = useInvestNow({
    requirements: PACK_REQUIREMENTS,
    reportsEveryTry: true,
    getCart: () => buildPackCart(choice, begunAt),
    getPaymentParams: () => packPaymentParams(choice),
    isPayable: () => !isRefused,
  });

  const paid = paidOf(choice);
  const { isAsking, back, stay, leave } = useBackConfirmation(() => isChoiceChanged(choice, offered));

  const onInvestNowPress = () => {
    if (!isBack.current) return;
    const { packInfo, isSipSelected, sipDay } = choice;
    recordPress({
      eventName: EVENT_BUTTON_CLICKED,
      extraInfo: {
        label: 'Invest Now',
        'Investment Type': kindText(choice),
        'SIP Date': isSipSelected ? sipDay : '',
        'Investment Amount': amountOf(choice),
        packId: packInfo.id,
        fundId: reportedFunds(choice),
        packName: packInfo.packName,
      },
    });
    setValidation('yes');
    if (!isRefused) invest();
  };
  const onModify = () =>
    navigation.push(RouteNames.PACKS_FLOW_FUND_DISTRIBUTION_SCREEN, {
      funds: choice.funds,
      isSipSelected: choice.isSipSelected,
      onFundsChanged: (funds) => {
        setChoice((now) => applyFunds(now, offered, funds));
        setValidation('no');
      },
    });

  return (
    <Page>
      <Header elevated={false} onBackPress={back} showBackbutton title="Investment Details" />
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
          <PackInfoPanel
            choice={choice}
            description={description}
            isError={isError}
            onAmount={(amount) => {
              setChoice(chooseAmount(choice, amount));
              setValidation('no');
            }}
            onDay={(sipDay) => setChoice({ ...choice, sipDay })}
            onFocus={(focused) => {
              setFocused(focused);
              setValidation(focused ? 'noted' : 'yes');
            }}
            onMode={(isSipSelected) => {
              setChoice(chooseMode(choice, isSipSelected));
              setValidation(isFocused ? 'noted' : 'yes');
            }}
          />
          <PackFundsPanel choice={choice} onModify={onModify} onSeeChanges={() => setChartOpen(true)} />
        </ScrollView>
        <FootBar>
          {isRefused || paid === amountOf(choice) ? null : (
            <TextView accessibilityLiveRegion="polite" color={Color.Text2} style={styles.paid} type={TextType.Body3}>
              {`You pay ${rupees(paid)}: the funds take fixed steps only.`}
            </TextView>
          )}
          <Button
            disabled={isTooSmall}
            isBusy={isWaiting}
            label="Invest Now"
            onPress={onInvestNowPress}
            style={styles.button}
            trackPress={false}
          />
        </FootBar>
      </View>
      <FundDistributionSheet
        defaultFunds={offered.funds}
        isSipSelected={choice.isSipSelected}
        modifiedFunds={choice.funds}
        onOpen={setChartOpen}
        onReset={() => {
          setChoice(startChoice(offered));
          setValidation('yes');
        }}
        open={isChartOpen}
      />
      <ConfirmSheet
        actions={[
          { label: 'Go Back', onPress: leave },
          { label: 'Cancel', onPress: stay },
        ]}
        onClose={stay}
        open={isAsking}
        text="All your pack modifications will be lost, if you go back now."
        title="Go back?"
      />
      <PhoneVerificationBottomSheet {...phoneSheet} />
    </Page>
  );
}

/** Invests one amount in a pack of funds, once or every month. The caller passes the pack as parameters. */
export default function PacksFlowInvestmentDetailsScreen() {
  const navigation = useNavigation();
  const pack = useParams<'PACKS_FLOW_INVESTMENT_DETAILS_SCREEN'>();
  if (pack.packInfo && pack.funds) return <InvestForm pack={pack} />;
  return (
    <GenericErrorPage
      message="Please go back and choose the pack again."
      onBackPressed={navigation.goBack}
      title="We could not open this pack"
    />
  );
}
