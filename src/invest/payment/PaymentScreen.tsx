import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { PaymentMethods, PaymentOrigin, ProductType } from '@/names/enums';
import { EVENT_RADIO_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { iosExecuteWithDelay } from '@/services/platformChecks';
import { RupeeFormatUtils } from '@/services/rupeeFormat';
import { Container, Divider, Header, Icon, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { useCart } from '../CartContext';
import { type Cart, isVirtualFolio } from '../cart';
import type { PaymentsRouteParams } from '../openPayment';
import { BankAccountAddedEvent } from './bankAccountAdded';
import { ErrorSimulationModal } from './ErrorSimulationModal';
import { NetBankingPayment } from './NetBankingPayment';
import { OtpVerificationBottomsheet } from './OtpVerificationBottomsheet';
import { PaymentProvider } from './PaymentContext';
import { PaymentGuidelineSheet } from './PaymentGuidelineSheet';
import { PaymentMethodItem, type PaymentMethodItemProps } from './PaymentMethodItem';
import { PaymentPageUtils } from './PaymentPageUtils';
import { TroubleSheet } from './TroubleSheet';
import type { PaymentParams } from './types';
import { UpiAppPayment } from './UpiAppPayment';
import { UpiCollectPayment } from './UpiCollectPayment';
import { useInvestmentOtp } from './useInvestmentOtp';
import { useKycGate } from './useKycGate';
import { usePayment } from './usePayment';
import { type PaymentData, usePaymentData } from './usePaymentData';
import { VerificationGuidelineSheet } from './VerificationGuidelineSheet';
import { OrderCreationSheet, ProcessingSheet } from './WaitingSheets';

/** In rupees. UPI takes no more at once. */
const MOST_BY_UPI = 99_000;
const MOST_ACCOUNTS = 5;
const RESEND_AFTER_SECONDS = 30;
const SAME_ACCOUNT = 'Please use the same verified bank for the payment';

const styles = StyleSheet.create({
  amount: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: DIMENS.padding },
  band: { height: 6 },
  line: { width: 'auto', marginHorizontal: DIMENS.padding },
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

/** The bank accounts that the user has, none of which may pay yet. */
function BankNotVerifiedSheet({ open, accounts }: { open: boolean; accounts: number }) {
  const navigation = useNavigation();
  const validate = { doPennyDrop: false, mode: 'rectify-details', origin: 'purchase', showEditOption: false };
  const add = () => {
    if (accounts >= MOST_ACCOUNTS) return toast.show({ text: 'Maximum 5 banks allowed', duration: 3000 });
    navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary' });
  };
  return (
    <TroubleSheet
      actions={[
        { label: '+ Add Bank', onPress: add },
        {
          label: 'Validate Bank',
          onPress: () => navigation.replace(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, validate),
        },
      ]}
      onClose={() => navigation.replace(RouteNames.ACCOUNT_DETAILS_ROUTE)}
      open={open}
      texts={[
        'The bank account(s) you have added are not verifed. Please do bank account verification to any or all of those accounts',
      ]}
      title="No verified bank account"
    />
  );
}

interface PageProps {
  cart: Cart;
  origin: PaymentOrigin;
}

function PaymentPage({ cart, origin }: PageProps) {
  const navigation = useNavigation();
  const { state, change, reload } = usePaymentData(cart, origin);
  const data = state.is === 'ready' ? state.data : undefined;
  const otp = useInvestmentOtp(PaymentPageUtils.getProductIdsFromCart(cart, origin));
  const kyc = useKycGate();
  const payment = usePayment({ cart, origin, data, token: otp.token });
  const [isGuidelineOpen, setGuidelineOpen] = useState(false);
  const hasVerified = data?.bankList.some(({ verified }) => verified) ?? false;
  const isReady = state.is === 'ready';

  useEffect(() => {
    if (isReady && hasVerified) otp.flow.ask();
  }, [isReady]);
  useEffect(() => BankAccountAddedEvent.onChanged((added) => void (added.success && reload(added))), [reload]);

  const confirm = async (chosen: PaymentParams) => {
    payment.choose(chosen);
    if (!otp.token.current) return otp.flow.ask();
    if (!(await kyc.isInvestmentAllowed())) return;
    payment.recordProceed();
    if (data?.showGuideline) setGuidelineOpen(true);
    else payment.pay();
  };

  if (state.is === 'failed') return <GenericErrorPage message={state.message} onBackPressed={navigation.goBack} />;
  if (!data || kyc.isLooking || otp.flow.step === 'sending') return <Loader />;
  return (
    <Page cart={cart} change={change} data={data} onConfirm={confirm} origin={origin}>
      <VerificationGuidelineSheet
        dismissable={false}
        onConfirmationClick={otp.flow.start}
        onDismiss={navigation.goBack}
        open={otp.flow.step === 'asking'}
      />
      <OtpVerificationBottomsheet
        contacts={otp.flow.contacts}
        onClose={() => iosExecuteWithDelay(otp.flow.ask)}
        onEmailClicked={() => {
          otp.flow.close();
          navigation.navigate(RouteNames.EMAIL_US_ROUTE);
        }}
        onResendOtp={otp.flow.resend}
        onVerifyClicked={otp.flow.verify}
        open={otp.flow.step === 'entering'}
        resendOtpState={otp.flow.resendState}
        resendTimeThreshold={RESEND_AFTER_SECONDS}
        title="Please enter the OTP"
        verifyOtpState={otp.flow.verifyState}
      />
      {data.showGuideline ? (
        <PaymentGuidelineSheet
          onAcknowledgement={(isForGood) => {
            if (isForGood) PaymentPageUtils.updateGuidlelineSheetData(false);
            setGuidelineOpen(false);
            payment.pay();
          }}
          onClose={() => setGuidelineOpen(false)}
          open={isGuidelineOpen}
          paymentParams={payment.payment}
        />
      ) : null}
      <BankNotVerifiedSheet accounts={data.bankList.length} open={!hasVerified} />
      <TroubleSheet
        actions={[{ label: 'OK, understood', onPress: kyc.sheet.onClose }]}
        dismissable
        title="Please note"
        {...kyc.sheet}
      />
      <OrderCreationSheet open={kyc.isChecking || payment.stage === 'ordering'} />
      <ProcessingSheet open={payment.stage === 'confirming'} />
      <TroubleSheet
        actions={[{ label: 'OK, understood', onPress: navigation.goBack }]}
        onClose={navigation.goBack}
        open={payment.orderError !== ''}
        texts={[payment.orderError]}
      />
      <ErrorSimulationModal {...payment.simulation} />
    </Page>
  );
}

interface ModesProps extends PageProps {
  data: PaymentData;
  change: (part: Partial<PaymentData>) => void;
  onConfirm: (payment: PaymentParams) => void;
  /** The sheets over the page. */
  children: ReactNode;
}

function Page({ cart, origin, data, change, onConfirm, children }: ModesProps) {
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
    onBankSelected: (selectedBankAccount) => change({ selectedBankAccount }),
    onAddBank: () => navigation.push(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary', origin: 'payment' }),
  };
  const forget = (upiId: string) => {
    const upiSuggestions = data.upiSuggestions.filter((known) => known !== upiId);
    change({ upiSuggestions });
    PaymentPageUtils.saveUpiSuggestions(upiSuggestions);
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
    <PaymentProvider paymentDetails={paymentDetails}>
      <Container paddingHorizontal={0} paddingVertical={0}>
        <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Choose payment mode" />
        <ScrollView keyboardShouldPersistTaps="handled">
          <View style={styles.amount}>
            <TextView color={Color.Text3} type={TextType.Tag}>
              Investment Amount
            </TextView>
            <TextView type={TextType.Headline4}>{`₹ ${RupeeFormatUtils.formatRupee(orderAmount)}`}</TextView>
          </View>
          <Band />
          {isUpiAllowed && data.upiAppsAvailable ? (
            <>
              <PaymentMethodItem {...item} methodName="UPI Apps" methodType={PaymentMethods.UPI_APP}>
                <UpiAppPayment onConfirmationClick={onConfirm} />
              </PaymentMethodItem>
              <Divider style={styles.line} />
            </>
          ) : null}
          {isUpiAllowed ? (
            <PaymentMethodItem {...item} methodName="UPI ID" methodType={PaymentMethods.UPI_COLLECT}>
              <UpiCollectPayment onConfirmationClick={onConfirm} onDeleteUpiSuggestion={forget} />
            </PaymentMethodItem>
          ) : null}
          <Divider style={styles.line} />
          <PaymentMethodItem {...item} methodName="Net Banking" methodType={PaymentMethods.NETBANKING}>
            <NetBankingPayment onConfirmationClick={onConfirm} />
          </PaymentMethodItem>
          <Band />
          <View style={styles.badges}>
            {BADGES.map(([name, size]) => (
              <Icon key={name} name={name} size={size} type="inactive" />
            ))}
          </View>
        </ScrollView>
        {children}
      </Container>
    </PaymentProvider>
  );
}

/** The last step of every purchase. */
export default function PaymentScreen() {
  const navigation = useNavigation();
  const { paymentOrigin } = useParams<PaymentsRouteParams>();
  const { cart } = useCart();
  if (!cart || isVirtualFolio(cart)) return <GenericErrorPage onBackPressed={navigation.goBack} />;
  const byCart = cart.productType === ProductType.PACK ? PaymentOrigin.PACK_PAGE : PaymentOrigin.FUND_PAGE;
  return <PaymentPage cart={cart} origin={paymentOrigin ?? byCart} />;
}
