import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { detailsToInvest } from '@/app/user/accountDetails';
import { Color } from '@/names/colors';
import { ProductType } from '@/names/enums';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { InvestmentType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { attribution } from '@/platform/attribution';
import { recordPress, recordValidationErrorEvent } from '@/services/analytics';
import { logError } from '@/services/errors';
import { FundUtils, isSIP } from '@/services/fundUtils';
import { ButtonBottomBar, Chip, Loader, Picker, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { Page } from '@/ui/widgets/Page';
import { PhoneVerificationBottomSheet } from '@/ui/widgets/sheets';
import { PACK_REQUIREMENTS, type Requirements } from '../beforePayment/gates';
import { useInvestNow } from '../beforePayment/useInvestNow';
import { useCart } from '../CartContext';
import { type Cart, isVirtualFolio } from '../cart';
import { FundInvestScreenUtils } from '../form/FundInvestScreenUtils';
import { InvestmentOptions } from '../form/InvestmentOptions';
import { useOwnCart } from '../useOwnCart';
import { changeKind, type Entry, limitLines, problemWith, startEntry } from './entry';

export interface InvestmentDetailsParams {
  /** The offered days of the month, one list for each fund. */
  allowedSipDates?: number[][];
}

/** The same as for a pack, but all personal details are required, whatever the user's KYC. */
const REQUIREMENTS: Requirements = {
  ...PACK_REQUIREMENTS,
  hasPersonalDetails: detailsToInvest.hasPersonalDetailsForOldKyc,
  personalDetailsForm: () => RouteNames.PERSONAL_DETAILS_ROUTE,
};

const KINDS = [
  { label: 'Monthly (SIP)', investmentType: InvestmentType.SIP_MF, enabled: true },
  { label: 'One time', investmentType: InvestmentType.LUMPSUM_MF, enabled: true },
];
const ROUND_SUMS = [2000, 5000];
/** "99,99,99,999" */
const MOST_DIGITS = 9;

const styles = StyleSheet.create({
  page: { flex: 1 },
  body: { padding: DIMENS.padding, gap: DIMENS.largeMargin },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: DIMENS.marginMedium },
  // Long amounts move the chips to a second line.
  wrapping: { flexWrap: 'wrap' },
  amount: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  lines: { gap: DIMENS.smallMargin, marginTop: DIMENS.margin },
  picker: { width: 200 },
});

const kindText = (type: InvestmentType) => (type === InvestmentType.LUMPSUM_MF ? 'Lumpsum' : 'SIP');

/** The amount is validated when the user proceeds. The error disappears as soon as a valid amount is entered. */
function useEntry(cart: Cart, isSipOffered: boolean) {
  const { updateCart } = useCart();
  const [entry, setEntry] = useState(() => startEntry({ ...cart, sipEnabled: isSipOffered }));
  const [problem, setProblem] = useState('');
  const [isMaximumShown, setMaximumShown] = useState(false);
  return {
    entry,
    problem,
    lines: limitLines(entry.type, cart, isMaximumShown),
    setAmount(amount: number) {
      const next = { ...entry, amount };
      setEntry(next);
      if (!problemWith(next, cart).problem) setProblem('');
      setMaximumShown(false);
    },
    setKind(type: InvestmentType) {
      setProblem('');
      setMaximumShown(false);
      setEntry(changeKind(entry, type, cart));
      updateCart({ ...cart, type }).catch((error) => logError(error, { message: 'cart not stored' }));
    },
    validate(): boolean {
      const verdict = problemWith(entry, cart);
      setProblem(verdict.problem);
      if (verdict.isTooMuch) setMaximumShown(true);
      if (verdict.problem) {
        recordValidationErrorEvent({ extraInfo: { errorMessage: verdict.problem.replace(/\.$/, '') } });
      }
      return !verdict.problem;
    },
  };
}

interface AmountProps {
  entry: Entry;
  problem: string;
  lines: readonly string[];
  onAmount: (amount: number) => void;
  onDone: () => void;
}

function Amount({ entry: { type, amount }, problem, lines, onAmount, onDone }: AmountProps) {
  return (
    <View>
      <View style={[styles.row, styles.wrapping]}>
        <View style={styles.amount}>
          <TextView type={TextType.Headline5}>₹</TextView>
          <AutoGrowInput
            accessibilityLabel="Investment amount"
            holds="rupees"
            kind={type}
            maxLength={MOST_DIGITS}
            onChangeText={(text) => onAmount(Number(text))}
            onSubmitEditing={onDone}
            returnKeyType="done"
            textType={TextType.Headline5}
            value={String(amount)}
          />
        </View>
        <View style={styles.row}>
          {ROUND_SUMS.map((sum) => (
            <Chip key={sum} label={`+${sum}`} onPress={() => onAmount(amount + sum)} />
          ))}
        </View>
      </View>
      <LiveRegion style={styles.lines}>
        {problem ? (
          <TextView color={Color.Error} type={TextType.Subtitle2}>
            {problem}
          </TextView>
        ) : null}
        {lines.map((line) => (
          <TextView color={Color.Text3} key={line} type={TextType.Subtitle2}>
            {line}
          </TextView>
        ))}
      </LiveRegion>
    </View>
  );
}

function InvestForm({ cart, days }: { cart: Cart; days: readonly number[] }) {
  // A monthly SIP needs a day that every fund in the cart offers.
  const isSipOffered = cart.sipEnabled && days.length > 0;
  const { entry, problem, lines, setAmount, setKind, validate } = useEntry(cart, isSipOffered);
  const [dayIndex, setDayIndex] = useState(() => FundInvestScreenUtils.getDefaultSipDateIndex(days));
  const sipDate = days[dayIndex] ?? cart.sipDate;
  const isSip = isSIP(entry.type);
  const isOffered = isSip ? isSipOffered : cart.lumpSumEnabled;
  const { invest, isWaiting, phoneSheet } = useInvestNow({
    requirements: REQUIREMENTS,
    reportsEveryTry: true,
    getCart: () => ({ ...cart, ...entry, sipDate }),
    getPaymentParams: () => ({ investmentType: kindText(entry.type) }),
    isPayable: validate,
  });
  useEffect(() => attribution.logStandardEvent('VIEW_CART', { alias: cart.name }), []);

  const onDone = () => {
    recordPress({ eventName: 'Next Clicked' });
    if (isOffered) invest();
  };
  return (
    <Page>
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.body}>
          {isSipOffered && cart.lumpSumEnabled ? (
            <InvestmentOptions
              investmentOptions={KINDS}
              onInvestmentTypeSelected={setKind}
              selectedInvestementType={entry.type}
            />
          ) : null}
          <Amount entry={entry} lines={lines} onAmount={setAmount} onDone={onDone} problem={problem} />
          {isSip ? (
            <View style={styles.row}>
              <TextView type={TextType.Body}>Investment date</TextView>
              <Picker
                data={days.map((day) => `${day}th of every month`)}
                onValueChange={(_, index) => setDayIndex(index)}
                selectedValue={dayIndex}
                style={styles.picker}
              />
            </View>
          ) : null}
        </ScrollView>
        <ButtonBottomBar
          disabled={!isOffered}
          isBusy={isWaiting}
          onPress={invest}
          title={cart.name}
          trackingData={{
            eventName: EVENT_BUTTON_CLICKED,
            extraInfo: { label: 'Next', amount: entry.amount, sipDate, investmentType: kindText(entry.type) },
          }}
        />
      </View>
      <PhoneVerificationBottomSheet {...phoneSheet} />
    </Page>
  );
}

/** An older invest screen, for a single fund. Packs and practice money have their own screens. */
export default function InvestmentDetailsScreen() {
  const navigation = useNavigation();
  const { allowedSipDates } = useParams<'INVESTMENT_DETAILS_ROUTE'>();
  const cart = useOwnCart();
  const isMissing = !cart || cart.productType === ProductType.PACK || isVirtualFolio(cart);
  useEffect(() => {
    if (isMissing) navigation.goBack();
  }, [isMissing]);
  if (isMissing) return <Loader />;
  const days = FundUtils.getAllowedSipDates(allowedSipDates);
  return <InvestForm cart={cart} days={days} key={`${cart.productId} ${cart.begunAt}`} />;
}
