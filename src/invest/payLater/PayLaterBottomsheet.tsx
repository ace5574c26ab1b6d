import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCheckMandateAvailabilityQuery } from '@/api/documents/mandates.generated';
import { useOnReturn } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { PaymentMethods } from '@/names/enums';
import { EVENT_BUTTON_CLICKED, EVENT_PICKER_OPTION_SELECTED } from '@/names/events';
import { InvestmentType, UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate, getReadableDate } from '@/services/dates';
import { FundUtils } from '@/services/fundUtils';
import { rupees } from '@/services/rupeeFormat';
import { BottomSheet, Button, Divider, Spinner, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { WheelPicker } from '@/ui/kit/WheelPicker';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { Wheel } from '@/ui/widgets/Wheel';
import { NumericSelector } from '../form/NumericSelector';
import { Instalments, SipNotes } from '../form/SipFacts';
import { BankListPopup, type BankListPopupProps } from '../payment/methods/BankListPopup';
import { usePaymentDetails } from '../payment/PaymentContext';
import { PaymentPageUtils } from '../payment/PaymentPageUtils';
import type { PaymentParams } from '../payment/types';
import { coversOrder, monthName, PayLaterUtils, STATIC_ANALYTIC_OBJECTS } from './payLaterRules';
import { usePayingAccount } from './usePayingAccount';

interface Props extends Pick<BankListPopupProps, 'onAddBank' | 'onBankSelected'> {
  visible: boolean;
  onClose: () => void;
  onConfirmOrder: (confirmation: PaymentParams) => void;
  chosen: ChosenDay;
  onChoose: (day: ChosenDay) => void;
}

/** The date of a one-time order, or the day of the month of a SIP. */
export interface ChosenDay {
  date?: Date;
  ofMonth?: number;
}

const HEADER = 'Order details';
const PLUS_DAYS = Array.from({ length: 28 }, (_, index) => index + 1);

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, paddingHorizontal: DIMENS.padding },
  content: { gap: DIMENS.margin, paddingTop: DIMENS.margin },
  facts: { flexDirection: 'row', gap: DIMENS.margin },
  fact: { flex: 1 },
  amount: { minHeight: DIMENS.actionableHeight, justifyContent: 'center' },
  centred: { textAlign: 'center' },
  wheel: { flexDirection: 'row' },
  frame: {
    position: 'absolute',
    top: 50,
    alignSelf: 'center',
    width: 120,
    height: 50,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    pointerEvents: 'none',
  },
  days: { marginVertical: 0 },
  daysContent: { justifyContent: 'flex-start' },
  plusDays: { alignSelf: 'center', marginVertical: DIMENS.largeMargin },
  instalments: { width: '80%' },
  confirm: { height: DIMENS.buttonHeight, justifyContent: 'center', marginVertical: DIMENS.margin },
  button: { margin: 0 },
});

/**
 * The wheel and the text count from the day on which the user last opened the sheet or returned to it, even past
 * midnight. The chosen date is kept while it is offered.
 */
function useOnceDate({ visible, chosen: { date: chosen }, onChoose }: Props) {
  const [today, setToday] = useState(() => new Date());
  const [wasVisible, setWasVisible] = useState(visible);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setToday(new Date());
  }
  useOnReturn(() => setToday(new Date()));
  const place = chosen ? PayLaterUtils.getPlaceOfLumpsumDate(chosen, today) : 0;
  const dateAt = (index: number) => PayLaterUtils.getSelectedLumpsumDateByIndex(index, today);
  return { today, place, date: dateAt(place), choose: (index: number) => onChoose({ date: dateAt(index) }) };
}

interface DayWheelProps {
  today: Date;
  place: number;
  onPlace: (place: number) => void;
}

function DayWheel({ today, place, onPlace }: DayWheelProps) {
  const theme = useTheme();
  const labels = useMemo(() => PayLaterUtils.getDateLabelsForLumpsum(today), [today]);
  const choose = (next: number) => {
    const extraInfo = { ...STATIC_ANALYTIC_OBJECTS.DATE_SELECTOR_INFO, data: labels[next] };
    recordEvent({ eventName: EVENT_PICKER_OPTION_SELECTED, extraInfo });
    onPlace(next);
  };
  return (
    <View>
      <View style={[styles.frame, { borderColor: theme[Color.Border2] }]} />
      <View style={styles.wheel}>
        <Wheel
          accessibilityLabel="Investment date"
          beyond={[labels[0] ?? '', labels.at(-1) ?? '']}
          index={place}
          items={labels.slice(1, -1)}
          large
          onIndex={choose}
        />
      </View>
    </View>
  );
}

/** The user's choice or the cart's day if it is offered, otherwise the first offered day. */
const sipDayOf = (days: readonly number[], chosen: number | undefined, cartDay: number) =>
  [chosen, cartDay || 5].find((wanted) => wanted && days.includes(wanted)) ?? days[0];

type CartDetails = NonNullable<ReturnType<typeof usePaymentDetails>['cartDetails']>;

/** Schedules an order for a later day, to be paid from a mandate. */
export function PayLaterBottomsheet(props: Props) {
  const { cartDetails } = usePaymentDetails();
  return cartDetails ? <Sheet {...props} cartDetails={cartDetails} /> : null;
}

function Sheet(props: Props & { cartDetails: CartDetails }) {
  const { cartDetails, visible, onClose, onConfirmOrder, onAddBank, onBankSelected } = props;
  const { account, isLoading } = usePayingAccount(visible);
  const { orderAmount, investmentType, allowedSipDates, selectedSipDate, productId, productName } = cartDetails;
  const isOnce = investmentType === InvestmentType.LUMPSUM_MF;
  const isPlus = investmentType === InvestmentType.PRIME_SIP_MF;
  const days = isPlus ? PLUS_DAYS : FundUtils.getAllowedSipDates(allowedSipDates);
  const once = useOnceDate(props);
  const sipDay = sipDayOf(days, props.chosen.ofMonth, selectedSipDate);
  const setSipDay = (ofMonth: number | undefined) => props.onChoose({ ofMonth });

  const mandate = useCheckMandateAvailabilityQuery({
    variables: { useCase: UseCase.DIRECT, bankDetailsId: account?.id, amount: orderAmount },
    fetchPolicy: 'cache-and-network',
    skip: !visible || !account || orderAmount === 0,
  });
  const availableMandate = mandate.error ? undefined : mandate.data?.checkMandateAvailability;

  const firstSipDate = sipDay ? PayLaterUtils.getSelectedSipDate(sipDay) : undefined;
  const first = isOnce ? once.date : firstSipDate;

  const onConfirmPress = () => {
    if (!first) return;
    const firstInstalmentDate = getReadableDate(first);
    const extraInfo = {
      label: 'Confirm Order',
      investmentType: PaymentPageUtils.getInvestmentTypeAnalyticsText(investmentType),
      sipDate: investmentType === InvestmentType.SIP_MF ? sipDay : '',
      investmentAmount: orderAmount,
      payLaterDate: firstInstalmentDate,
      productId,
      productName,
      header: HEADER,
    };
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
    onConfirmOrder({
      method: PaymentMethods.PAY_LATER_WITH_MANDATE,
      confirmationParams: {
        bankId: account?.id,
        firstInstalmentDate,
        sipDate: isOnce ? firstInstalmentDate : getReadableDate(PayLaterUtils.getNextSipDate(first)),
        sipDay: isOnce ? undefined : sipDay,
        mandateAvailable: coversOrder(availableMandate, orderAmount),
        mandateExternalId: availableMandate?.externalId ?? undefined,
      },
    });
  };

  const renderDateSelectorByInvestmentType = () => {
    if (isOnce) {
      return (
        <>
          <TextView style={styles.centred} type={TextType.Body}>
            Select investment date
          </TextView>
          <DayWheel onPlace={once.choose} place={once.place} today={once.today} />
          <TextView accessibilityLiveRegion="polite" style={styles.centred} type={TextType.Body}>
            {`We will debit ${rupees(orderAmount)} from your bank and place the order on ${once.date.getDate()} ${monthName(once.date)}`}
          </TextView>
        </>
      );
    }
    const index = days.indexOf(sipDay ?? 0);
    return (
      <>
        <TextView type={TextType.Body}>Monthly Investment date</TextView>
        {isPlus ? (
          <WheelPicker
            accessibilityLabel="Monthly investment date"
            data={PLUS_DAYS.map(String)}
            onIndexChanged={(next) => setSipDay(PLUS_DAYS[next])}
            selectedIndex={index}
            style={styles.plusDays}
          />
        ) : (
          <NumericSelector
            contentStyle={styles.daysContent}
            extraTrackingInfo={STATIC_ANALYTIC_OBJECTS.DATE_SELECTOR_INFO}
            onOptionSelected={(next) => setSipDay(days[next])}
            options={days}
            selectedIndex={index}
            style={styles.days}
          />
        )}
      </>
    );
  };

  const renderSIPNextDatesInfo = (date: Date, day: number) => {
    const payment = PayLaterUtils.getFirstPaymentDate(date);
    return (
      <>
        <TextView color={Color.WarningText1} type={TextType.Subtitle2}>
          {`1st payment from bank account: ${payment.getDate()} ${monthName(payment)}`}
        </TextView>
        <Instalments
          firstSipDate={getFormattedDate(date)}
          nextSipDate={getFormattedDate(PayLaterUtils.getNextSipDate(date))}
          style={styles.instalments}
        />
        <SipNotes sipDay={day} />
      </>
    );
  };

  return (
    <BottomSheet
      closeOnDragDown
      hasList
      onClose={(reason) => reason === 'user' && onClose()}
      open={visible}
      trackingData={{ extraInfo: { label: HEADER } }}
    >
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text={HEADER} textType={TextType.H2} />
        <ScrollView contentContainerStyle={styles.content} nestedScrollEnabled>
          <View style={styles.facts}>
            <View collapsable={false} style={styles.fact}>
              <TextView color={Color.Text3} type={TextType.Tag}>
                Amount
              </TextView>
              <View style={styles.amount}>
                <TextView type={TextType.Action}>{orderAmount ? rupees(orderAmount) : '₹ --'}</TextView>
              </View>
            </View>
            <View collapsable={false} style={styles.fact}>
              <TextView color={Color.Text3} type={TextType.Tag}>
                Bank account
              </TextView>
              <BankListPopup
                account={account}
                extraTrackingInfo={{ header: HEADER }}
                maxHeight={200}
                onAddBank={onAddBank}
                onBankSelected={onBankSelected}
                width={160}
              />
            </View>
          </View>
          <Divider />
          {renderDateSelectorByInvestmentType()}
          {!isOnce && firstSipDate && sipDay ? renderSIPNextDatesInfo(firstSipDate, sipDay) : null}
        </ScrollView>
        <View style={styles.confirm}>
          {mandate.loading || isLoading ? (
            <Spinner />
          ) : (
            <Button
              disabled={!first}
              label="Confirm Order"
              onPress={onConfirmPress}
              style={styles.button}
              trackPress={false}
            />
          )}
        </View>
      </View>
    </BottomSheet>
  );
}
