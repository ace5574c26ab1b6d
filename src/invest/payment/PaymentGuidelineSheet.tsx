import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { PaymentMethods } from '@/names/enums';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { BottomSheet, Button, CheckBox, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { getPayingAccount, withBankCode } from './methodRules';
import { usePaymentDetails } from './PaymentContext';
import type { PaymentParams } from './types';

const TRACKING = { extraInfo: { header: 'Use verified bank account' } };

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  account: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
});

/** Names the app or page where the user is about to pay. */
function getTextForMethod(payment: PaymentParams | undefined): string {
  switch (payment?.method) {
    case PaymentMethods.UPI_APP:
      return `${payment.confirmationParams.appName || 'UPI'} App`;
    case PaymentMethods.UPI_COLLECT:
      return 'UPI App';
    case PaymentMethods.NETBANKING:
      return 'Netbanking Page';
    default:
      return 'Payment Page';
  }
}

/** Kept, although nothing uses it today. */
export const PaymentGuidelinesUtils = { getTextForMethod };

interface PaymentGuidelineSheetProps {
  open: boolean;
  onClose: () => void;
  paymentParams: PaymentParams | undefined;
  /** `isForGood`: the reminder must not be shown again. */
  onAcknowledgement: (isForGood: boolean) => void;
}

/** Reminds the user to pay from the verified account: a payment from another one may fail. */
export function PaymentGuidelineSheet({ open, onClose, paymentParams, onAcknowledgement }: PaymentGuidelineSheetProps) {
  const { bankList } = usePaymentDetails();
  const account = getPayingAccount(bankList, paymentParams);
  const [isForGood, setForGood] = useState(false);
  return (
    <BottomSheet closeOnDragDown={false} onClose={onClose} open={open} trackingData={TRACKING}>
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text="Use Verified Bank Account" textType={TextType.Headline4} />
        <TextView type={TextType.Body}>
          On your
          <TextView type={TextType.Action2}>{` ‘${getTextForMethod(paymentParams)}’, `}</TextView>
          please use the already verified bank account to make transaction.
        </TextView>
        {account ? (
          <View style={styles.account}>
            <BankLogo borderRadius={DIMENS.radius4} name={account.nameOfBank} path={account.bankLogoUrl} size={16} />
            <TextView color={Color.Primary} type={TextType.Action}>
              {withBankCode(account, NumberFormatUtils.mask02(account.accountNo ?? '', 4, 'X')).toUpperCase()}
            </TextView>
          </View>
        ) : null}
        <TextView type={TextType.Body}>Otherwise the payment could fail.</TextView>
        <CheckBox
          label="Don't show me this again"
          onValueChange={setForGood}
          size={20}
          trackingData={TRACKING}
          value={isForGood}
        />
        <Button
          label="I understand"
          onPress={() => onAcknowledgement(isForGood)}
          style={{ marginHorizontal: 0 }}
          trackingData={TRACKING}
        />
      </View>
    </BottomSheet>
  );
}
