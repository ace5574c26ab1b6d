import { useEffect, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { useLatest } from '@/app/useLatest';
import { PaymentMethods } from '@/names/enums';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { troubleOf, troubleText } from './downtimes';
import { usePaymentDetails } from './PaymentContext';
import { ProceedButton, TroubleLine } from './ProceedButton';
import type { PaymentParams } from './types';
import { UpiAppsList } from './UpiAppsList';
import { availableUpiApps, type UpiApp } from './upiApps';
import { useTroubleNotice } from './useTroubleNotice';

/** Whoever comes back may have installed one, or taken one off the phone. */
function useUpiApps(): UpiApp[] | undefined {
  const { data, load } = useLatest(() => availableUpiApps().catch(() => []));
  useEffect(() => void load(), []);
  useOnReturn(load, true);
  return data;
}

export function UpiAppPayment({ onConfirmationClick }: { onConfirmationClick: (payment: PaymentParams) => void }) {
  const { lastSuccessFullPayment: last, downtime, selectedBankAccount } = usePaymentDetails();
  const [chosenId, setChosenId] = useState(
    last?.method === PaymentMethods.UPI_APP ? last.methodParams.upiAppId : undefined,
  );
  const apps = useUpiApps();
  // The app of the last payment may be gone from the phone: an order for it could not be paid.
  const chosen = apps?.find(({ packageName }) => packageName === chosenId);
  const trouble = troubleOf(downtime?.upiPsps, chosen?.packageName);
  const warning = useTroubleNotice(chosen?.packageName, trouble, troubleText(chosen?.appName ?? '', 'apps'));

  const choose = ({ packageName, appName }: UpiApp) => {
    setChosenId(packageName);
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: appName } });
  };
  const proceed = () => {
    if (!chosen) return;
    const { packageName: appId, appName } = chosen;
    onConfirmationClick({
      method: PaymentMethods.UPI_APP,
      confirmationParams: { appId, appName, bankId: selectedBankAccount?.id },
    });
  };
  return (
    <>
      <UpiAppsList apps={apps} onUpiAppSelected={choose} selectedAppId={chosenId} />
      <TroubleLine text={warning} />
      <ProceedButton disabled={!chosen || trouble === 'down'} onPress={proceed} />
    </>
  );
}
