import { PaymentMethods } from '@/names/enums';
import { usePaymentDetails } from '../PaymentContext';
import type { PaymentParams } from '../types';
import { troubleOf, troubleText } from './downtimes';
import { ProceedButton, TroubleLine } from './ProceedButton';
import { useTroubleNotice } from './useTroubleNotice';

export function NetBankingPayment({ onConfirmationClick }: { onConfirmationClick: (payment: PaymentParams) => void }) {
  const { selectedBankAccount: account, downtime } = usePaymentDetails();
  const trouble = troubleOf(downtime?.netbanking, account?.bankCode);
  const name = account?.nameOfBank || account?.bank || 'Selected Bank';
  const warning = useTroubleNotice(account?.id, trouble, troubleText(name));
  return (
    <>
      <TroubleLine text={warning} />
      <ProceedButton
        disabled={!account || trouble === 'down'}
        onPress={() =>
          onConfirmationClick({
            method: PaymentMethods.NETBANKING,
            confirmationParams: { bankId: account?.id, bankCode: account?.bankCode },
          })
        }
      />
    </>
  );
}
