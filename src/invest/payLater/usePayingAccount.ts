import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { CheckMandateAvailabilityDocument } from '@/api/documents/mandates.generated';
import { UseCase } from '@/names/schemaEnums';
import { usePaymentDetails } from '../payment/PaymentContext';
import { coversOrder } from './payLaterRules';

/**
 * The account for a later payment. Until the user selects one, this is the account of the page, or another one if only
 * its mandate covers the order.
 */
export function usePayingAccount(isOpen: boolean) {
  const client = useApolloClient();
  const { bankList = [], selectedBankAccount, isAccountChosen, cartDetails } = usePaymentDetails();
  const amount = cartDetails?.orderAmount ?? 0;
  const [proposedId, setProposedId] = useState<number>();
  const [isLoading, setLooking] = useState(false);
  const verified = bankList.filter((account) => account.verified);
  const mayPropose = isOpen && !isAccountChosen && amount > 0 && verified.length > 1;

  async function isCovered(bankDetailsId: number): Promise<boolean> {
    const variables = { useCase: UseCase.DIRECT, bankDetailsId, amount };
    const request = client.query({ query: CheckMandateAvailabilityDocument, variables, fetchPolicy: 'network-only' });
    return coversOrder((await request.catch(() => undefined))?.data?.checkMandateAvailability, amount);
  }
  async function findCovered(): Promise<number | undefined> {
    const answers = await Promise.all(verified.map(({ id }) => isCovered(id)));
    const covered = verified.filter((_, index) => answers[index]).map(({ id }) => id);
    return covered.find((id) => id === selectedBankAccount?.id) ?? covered[0];
  }
  useEffect(() => {
    if (!mayPropose) return undefined;
    let isCurrent = true;
    setLooking(true);
    void findCovered().then((id) => {
      if (!isCurrent) return;
      setProposedId(id);
      setLooking(false);
    });
    return () => {
      isCurrent = false;
      setLooking(false);
    };
  }, [mayPropose]);

  const proposed = isAccountChosen ? undefined : verified.find(({ id }) => id === proposedId);
  return { account: proposed ?? selectedBankAccount, isLoading };
}
