import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { STATUS_VALID_MS } from '@/platform/toast/types';
import { recordPress } from '@/services/analytics';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import type { HoldingToRedeem } from '../redemption/redemptionParams';
import { type FolioDetails, redeemStep } from './holdingSteps';
import { useLockinStatement } from './useLockinStatement';

export interface FolioToRedeem extends HoldingToRedeem {
  productId: string;
  folioNumber: string;
  fundName: string;
}

/**
 * Opens the redemption of this folio, or a step that is required before it. The calling screen must render `sheets`.
 */
export function useRedeem(folio: FolioToRedeem, details: FolioDetails | undefined) {
  const { push } = useNavigation();
  const statement = useLockinStatement();
  const [isChoosing, setChoosing] = useState(false);
  const { productId, folioNumber, fundName, ...holdingToRedeem } = folio;

  const refuse = () => {
    const { statusMessage, documentAvaliable } = details?.investmentStatus ?? {};
    toast.show({
      text: statusMessage || 'Investment cannot be redeeemed currently',
      duration: 5000,
      validFor: STATUS_VALID_MS,
      buttonText: documentAvaliable ? 'Download\ndetails' : undefined,
      onClose(reason) {
        if (reason !== 'user') return;
        const extraInfo = { label: 'Download details', header: 'Redeem Unavailablity', subHeader: statusMessage };
        recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo });
        void statement.download({ folioNumber, productId, fundName });
      },
    });
  };
  const redeem = (hasChosen = false) => {
    setChoosing(false);
    const step = details ? redeemStep(details, productId, hasChosen) : 'refused';
    if (step === 'refused') refuse();
    else if (step === 'choose') setChoosing(true);
    else if (step === 'bankCheck') {
      push(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, { doPennyDrop: false, mode: 'details-mismatch' });
    } else {
      push(RouteNames.REDEMPTION_V2_ROUTE, {
        ...holdingToRedeem,
        investment: { productId, folioNumber },
        fundName,
        productId,
      });
    }
  };
  const redeemAtOnce = () => {
    setChoosing(false);
    push(RouteNames.INSTANT_REDEMPTION, holdingToRedeem);
  };
  const sheets = (
    <>
      <ConfirmSheet
        actions={[
          { label: 'Insta Redeem', onPress: redeemAtOnce, trackingData: { extraInfo: { fundName } } },
          {
            label: 'Redeem',
            onPress: () => redeem(true),
            trackingData: { extraInfo: { fundName, productId, header: 'Choose redemption type' } },
          },
        ]}
        closeInfo={{ label: 'clear', header: undefined }}
        dismissable={false}
        onClose={() => setChoosing(false)}
        open={isChoosing}
        text="With instant redeem, the amount credit to bank is expected in 1 hour. Available only on select funds."
        title="Choose redemption mode"
        trackingData={{ extraInfo: { label: 'Choose redemption option' } }}
      />
      {statement.waiting}
    </>
  );
  return { redeem, sheets };
}
