import { useEffect } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { PaymentMethods } from '@/names/enums';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { usePaymentDetails } from '../PaymentContext';
import type { PaymentParams } from '../types';
import { troubleOf, troubleText } from './downtimes';
import { ProceedButton, TroubleLine } from './ProceedButton';
import { UpiAppsList } from './UpiAppsList';
import { availableUpiApps, type UpiApp } from './upiApps';
import { useTroubleNotice } from './useTroubleNotice';

/** Read again on return, since the user may have installed or removed an app. */
function useUpiApps(): UpiApp[] | undefined {
  const { data, load } = useLatestResponse(() => availableUpiApps().catch(() => []));
  useEffect(() => void load(), []);
  useOnReturn(load, true);
  return data;
}

interface UpiAppPaymentProps {
  onConfirmationClick: (payment: PaymentParams) => void;
  /** The caller stores it, since this panel unmounts while another method is selected or the page reloads. */
  onChosen: (packageName: string) => void;
}

export function UpiAppPayment({ onConfirmationClick, onChosen }: UpiAppPaymentProps) {
  const { lastSuccessFullPayment: last, chosenUpiApp, downtime, selectedBankAccount } = usePaymentDetails();
  const lastId = last?.method === PaymentMethods.UPI_APP ? last.methodParams.upiAppId : undefined;
  const chosenId = chosenUpiApp ?? lastId;
  const apps = useUpiApps();
  // The app of the last payment may have been uninstalled. An order for it could not be paid.
  const chosen = apps?.find(({ packageName }) => packageName === chosenId);
  const trouble = troubleOf(downtime?.upiPsps, chosen?.packageName);
  const warning = useTroubleNotice(chosen?.packageName, trouble, troubleText(chosen?.appName ?? '', 'apps'));

  const choose = ({ packageName, appName }: UpiApp) => {
    onChosen(packageName);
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
