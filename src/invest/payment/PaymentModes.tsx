import { type ReactNode, useMemo } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { PaymentMethods, type PaymentOrigin } from '@/names/enums';
import { EVENT_RADIO_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Button, Divider, Header, Icon, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { Page } from '@/ui/widgets/Page';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { Waiting } from '@/ui/widgets/QueryView';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import type { Cart } from '../cart';
import { NetBankingPayment } from './methods/NetBankingPayment';
import { PaymentMethodItem, type PaymentMethodItemProps } from './methods/PaymentMethodItem';
import { UpiAppPayment } from './methods/UpiAppPayment';
import { UpiCollectPayment } from './methods/UpiCollectPayment';
import { DetailsProvider } from './PaymentContext';
import { PaymentPageUtils } from './PaymentPageUtils';
import type { PaymentParams } from './types';
import type { PaymentData } from './usePaymentData';

/** The maximum of a single UPI payment, in rupees. */
const MOST_BY_UPI = 99_000;
const SAME_ACCOUNT = 'Please use the same verified bank for the payment';

const styles = StyleSheet.create({
  amount: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: DIMENS.padding },
  band: { height: 6 },
  line: { marginHorizontal: DIMENS.padding },
  waiting: { padding: DIMENS.padding, gap: DIMENS.margin },
  waitingMode: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    minHeight: DIMENS.actionableHeight,
  },
  waitingMark: { width: 20, height: 20, borderRadius: 10 },
  payLater: { marginHorizontal: 0, marginVertical: DIMENS.marginMedium },
  badges: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', padding: DIMENS.padding },
});

const BADGES = [
  ['iso', 42],
  ['soc2', 42],
  ['ssl', 42],
  ['ebi', 28],
] as const;

function Band() {
  const theme = useTheme();
  return <View style={[styles.band, { backgroundColor: theme[Color.BG2] }]} />;
}

interface PaymentModesProps {
  cart: Cart;
  origin: PaymentOrigin;
  data: PaymentData;
  change: (part: Partial<PaymentData>) => void;
  onConfirm: (payment: PaymentParams) => void;
  /** Opens the sheet for paying later. */
  onPayLater: () => void;
  /** The sheets of the page. */
  children: ReactNode;
}

function OrderAmount({ value }: { value: number }) {
  return (
    <>
      <View style={styles.amount}>
        <TextView color={Color.Text3} type={TextType.Tag}>
          Investment Amount
        </TextView>
        <Amount type={TextType.Headline4} value={value} />
      </View>
      <Band />
    </>
  );
}

function PaymentHeader() {
  const { goBack } = useNavigation();
  return <Header elevated={false} onBackPress={goBack} showBackbutton title="Choose payment mode" />;
}

/** Shown until the payment methods are known. */
export const PaymentWaiting = ({ cart, origin }: Pick<PaymentModesProps, 'cart' | 'origin'>) => (
  <Page>
    <PaymentHeader />
    <OrderAmount value={PaymentPageUtils.getTotalAmount(cart, origin)} />
    <Waiting>
      <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.waiting}>
        {['40%', '30%', '45%'].map((width) => (
          <View key={width} style={styles.waitingMode}>
            <Placeholder style={styles.waitingMark} />
            <TextPlaceholder type={TextType.Action} width={width as DimensionValue} />
          </View>
        ))}
      </View>
    </Waiting>
  </Page>
);

/** The amount and the available payment methods. */
export function PaymentModes({ cart, origin, data, change, onConfirm, onPayLater, children }: PaymentModesProps) {
  const navigation = useNavigation();
  const orderAmount = PaymentPageUtils.getTotalAmount(cart, origin);
  const isUpiAllowed = orderAmount <= MOST_BY_UPI;

  const item: Omit<PaymentMethodItemProps, 'methodType' | 'methodName'> = {
    description: SAME_ACCOUNT,
    onMethodSelected(type, header) {
      if (type === data.selectedPaymentMethod) return;
      change({ selectedPaymentMethod: type });
      recordEvent({ eventName: EVENT_RADIO_BUTTON_CLICKED, extraInfo: { label: 'Add', header, type } });
    },
    onBankSelected: (selectedBankAccount) => change({ selectedBankAccount, isAccountChosen: true }),
    onAddBank: () => navigation.push(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary', origin: 'payment' }),
  };
  const forget = (upiId: string) => {
    change({ upiSuggestions: data.upiSuggestions.filter((id) => id !== upiId) });
    PaymentPageUtils.forgetUpiId(upiId);
  };
  const paymentDetails = useMemo(() => {
    const cartDetails = {
      productId: cart.productId,
      productName: cart.name,
      orderAmount,
      investmentType: cart.type,
      allowedSipDates: cart.allowedSipDates,
      selectedSipDate: cart.sipDate,
    };
    return { ...data, cartDetails };
  }, [data, cart, orderAmount]);
  return (
    <DetailsProvider paymentDetails={paymentDetails}>
      <Page>
        <PaymentHeader />
        <ScrollView>
          <OrderAmount value={orderAmount} />
          {isUpiAllowed && data.upiAppsAvailable ? (
            <>
              <PaymentMethodItem {...item} methodName="UPI Apps" methodType={PaymentMethods.UPI_APP}>
                <UpiAppPayment onChosen={(chosenUpiApp) => change({ chosenUpiApp })} onConfirmationClick={onConfirm} />
              </PaymentMethodItem>
              <Divider style={styles.line} />
            </>
          ) : null}
          {isUpiAllowed ? (
            <PaymentMethodItem {...item} methodName="UPI ID" methodType={PaymentMethods.UPI_COLLECT}>
              <UpiCollectPayment
                onConfirmationClick={onConfirm}
                onDeleteUpiSuggestion={forget}
                onTyped={(typedUpi) => change({ typedUpi })}
              />
            </PaymentMethodItem>
          ) : null}
          <Divider style={styles.line} />
          <PaymentMethodItem {...item} methodName="Net Banking" methodType={PaymentMethods.NETBANKING}>
            <NetBankingPayment onConfirmationClick={onConfirm} />
          </PaymentMethodItem>
          {PaymentPageUtils.isPayLaterEnabled(data.payLaterFlag, orderAmount, cart) ? (
            <>
              <Divider style={styles.line} />
              <PaymentMethodItem
                {...item}
                bankPopupVisible={false}
                description="Choose the day on which the money leaves your account"
                methodName="Pay later"
                methodType={PaymentMethods.PAY_LATER_WITH_MANDATE}
                onMethodSelected={(type, header) => {
                  item.onMethodSelected(type, header);
                  onPayLater();
                }}
              >
                <Button label="Choose date" mode="outlined" onPress={onPayLater} style={styles.payLater} />
              </PaymentMethodItem>
            </>
          ) : null}
          <Band />
          <View style={styles.badges}>
            {BADGES.map(([name, size]) => (
              <Icon key={name} name={name} size={size} type="inactive" />
            ))}
          </View>
        </ScrollView>
        {children}
      </Page>
    </DetailsProvider>
  );
}
