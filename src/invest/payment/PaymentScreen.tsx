import { useEffect, useRef, useState } from 'react';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useInvestmentOtp } from '@/app/sending/useInvestmentOtp';
import { TOO_MANY_ACCOUNTS } from '@/names/constants';
import { PaymentMethods, type PaymentOrigin } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { OtpSheets } from '@/ui/widgets/OtpSheets';
import { PURCHASE_FORMS } from '../beforePayment/purchaseFlow';
import { type Cart, isVirtualFolio } from '../cart';
import { PayLaterBottomsheet } from '../payLater/PayLaterBottomsheet';
import { useOwnCart } from '../useOwnCart';
import { BankNotVerifiedSheet } from './BankNotVerifiedSheet';
import { BankAccountAddedEvent } from './bankAccountAdded';
import { closedReason } from './closedFunds';
import { ErrorSimulationModal } from './ErrorSimulationModal';
import { PaymentGuidelineSheet } from './PaymentGuidelineSheet';
import { PaymentModes, PaymentWaiting } from './PaymentModes';
import { PaymentPageUtils } from './PaymentPageUtils';
import { paymentReports } from './paymentReports';
import { TroubleSheet } from './TroubleSheet';
import type { PaymentParams } from './types';
import { useKycGate } from './useKycGate';
import { useOrderNews } from './useOrderNews';
import { usePayment } from './usePayment';
import { usePaymentData } from './usePaymentData';
import { NOT_PAID_YET } from './usePlacing';
import { OrderCreationSheet, ProcessingSheet } from './WaitingSheets';

const VALIDATION = { doPennyDrop: false, mode: 'rectify-details', origin: 'purchase', showEditOption: false } as const;

interface PageProps {
  cart: Cart;
  origin: PaymentOrigin;
}

function PaymentPage({ cart, origin }: PageProps) {
  const navigation = useNavigation();
  const { progress, data, change, reload, refreshAccounts } = usePaymentData(cart, origin);
  const otp = useInvestmentOtp(PaymentPageUtils.getProductIdsFromCart(cart, origin));
  const kyc = useKycGate();
  const news = useOrderNews({ cart, origin });
  const payment = usePayment({ cart, origin, token: otp.token }, news, data?.bankList);
  const isConfirming = useRef(false);
  const [isPayLaterOpen, setPayLaterOpen] = useState(false);
  const [isGuidelineOpen, setGuidelineOpen] = useState(false);
  /** The payment that the guideline sheet is about, until the sheet has closed. */
  const [confirmed, setConfirmed] = useState<PaymentParams>();
  const hasVerified = data?.bankList.some(({ verified }) => verified) ?? false;
  const isReady = progress.is === 'ready';
  const isBusy = kyc.isChecking || payment.stage !== 'idle';
  const isOrdering = kyc.isChecking || payment.stage === 'ordering';
  const closed = isBusy ? '' : closedReason(cart, data?.closedFunds ?? []);
  const trouble = news.trouble || closed;
  /** Keeps the text in the sheet while it slides away. */
  const lastTrouble = useRef(trouble);
  if (trouble) lastTrouble.current = trouble;
  const isBankMissing = isReady && !hasVerified && !isBusy && !trouble;
  /** No order is possible. Only the sheet that says so is shown, and no code is requested. */
  const isStopped = Boolean(trouble) || isBankMissing;

  // Loaded ahead: while the next page is blank, a press on the back button would close it unread.
  useEffect(() => void import('../OrderSuccess').catch(console.debug), []);
  useEffect(() => {
    if (isReady && !isStopped) otp.flow.ask();
  }, [isReady]);
  useEffect(() => {
    if (!isStopped) return;
    otp.flow.close();
    kyc.sheet.onClose();
    setGuidelineOpen(false);
    setPayLaterOpen(false);
  }, [isStopped]);
  useEffect(
    () =>
      BankAccountAddedEvent.onChanged((added) => {
        if (!added.success) return;
        const isAwaited = navigation.above() === RouteNames.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE;
        // If the user has moved on, the account is added to the list and everything else stays as they left it.
        if (isAwaited) reload(added);
        else refreshAccounts().catch(console.debug);
      }),
    [],
  );

  const confirm = async (chosen: PaymentParams) => {
    if (!otp.token.current) return otp.flow.ask();
    // Ignores the second of two presses: the first one is being processed, or has already opened the next screen.
    if (isConfirming.current || !navigation.isFocused()) return;
    isConfirming.current = true;
    const isAllowed = await kyc.isInvestmentAllowed();
    isConfirming.current = false;
    if (news.tellIfLeft() || !isAllowed) return;
    if (chosen.method === PaymentMethods.PAY_LATER_WITH_MANDATE) {
      setPayLaterOpen(false);
      return payment.pay(chosen);
    }
    const account = PaymentPageUtils.getPayingAccount(data?.bankList, chosen);
    paymentReports(cart, origin, chosen).proceeds(navigation, account);
    if (!data?.showGuideline) return payment.pay(chosen);
    setConfirmed(chosen);
    setGuidelineOpen(true);
  };

  const addBank = () => {
    if (PaymentPageUtils.mayAddAccount(data?.bankList)) {
      navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary' });
    } else {
      toast.show({ text: TOO_MANY_ACCOUNTS, duration: 3000 });
    }
  };

  /** Without a verified account the page stays open, and the next sheet says what the user can do. */
  const leaveTrouble = () => {
    if (news.trouble === NOT_PAID_YET) {
      // There the user can pay the order. The form would place another one.
      return leaveFlow(navigation, PURCHASE_FORMS, RouteNames.MAIN_ROUTE, { path: 'Orders' });
    }
    if (hasVerified || closed) return navigation.goBack();
    news.dropTrouble();
  };

  if (progress.is === 'failed') {
    const retry = progress.canRetry ? () => reload() : undefined;
    return <GenericErrorPage message={progress.message} onBackPressed={navigation.goBack} onReload={retry} />;
  }
  if (!data || kyc.isLoading || otp.flow.step === 'sending') return <PaymentWaiting cart={cart} origin={origin} />;
  return (
    <PaymentModes
      cart={cart}
      change={change}
      data={data}
      onConfirm={confirm}
      onPayLater={() => setPayLaterOpen(true)}
      origin={origin}
    >
      <OtpSheets flow={otp.flow} onDecline={navigation.goBack} />
      {data.showGuideline ? (
        <PaymentGuidelineSheet
          onAcknowledgement={(isForGood) => {
            if (isForGood) PaymentPageUtils.updateGuidlelineSheetData(false);
            setGuidelineOpen(false);
            if (confirmed) payment.pay(confirmed);
          }}
          onClose={() => {
            setGuidelineOpen(false);
            setConfirmed(undefined);
          }}
          open={isGuidelineOpen}
          paymentParams={confirmed}
        />
      ) : null}
      <PayLaterBottomsheet
        chosen={data.chosenDay}
        onAddBank={() => {
          setPayLaterOpen(false);
          navigation.push(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary', origin: 'payment' });
        }}
        onBankSelected={(selectedBankAccount) => change({ selectedBankAccount, isAccountChosen: true })}
        onChoose={(chosenDay) => change({ chosenDay })}
        onClose={() => setPayLaterOpen(false)}
        onConfirmOrder={confirm}
        visible={isPayLaterOpen}
      />
      <BankNotVerifiedSheet
        onAddBank={addBank}
        onClose={() => navigation.replace(RouteNames.ACCOUNT_DETAILS_ROUTE)}
        onValidateBank={() => navigation.replace(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, VALIDATION)}
        visible={isBankMissing}
      />
      <TroubleSheet
        actions={[{ label: 'OK, understood', onPress: kyc.sheet.onClose }]}
        dismissable
        title="Please note"
        {...kyc.sheet}
      />
      <OrderCreationSheet
        isChecking={payment.isChecking}
        onLeave={navigation.goBack}
        // Opens after the guideline sheet has closed, never on top of it.
        open={isOrdering && !confirmed}
      />
      <ProcessingSheet onLeave={navigation.goBack} open={payment.stage === 'confirming'} />
      <TroubleSheet
        actions={[{ label: 'OK, understood', onPress: leaveTrouble }]}
        onClose={leaveTrouble}
        open={trouble !== ''}
        texts={[lastTrouble.current]}
      />
      <ErrorSimulationModal {...payment.simulation} />
    </PaymentModes>
  );
}

/** The last step of every purchase. */
export default function PaymentScreen() {
  const navigation = useNavigation();
  const { paymentOrigin } = useParams<'PAYMENTS_ROUTE'>();
  const cart = useOwnCart();
  if (!cart || isVirtualFolio(cart)) return <GenericErrorPage onBackPressed={navigation.goBack} />;
  const origin = paymentOrigin ?? PaymentPageUtils.getPaymentOriginFromProductType(cart.productType);
  return <PaymentPage cart={cart} key={`${cart.productId} ${cart.begunAt}`} origin={origin} />;
}
