import { useMemo, useRef, useState } from 'react';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { PennyDropResponseEvent } from '@/app/navigation/pennyDrop';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useScreenResult } from '@/app/navigation/useScreenResult';
import { Color } from '@/names/colors';
import { PENNYDROP_BANK_STATUS } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useCart } from '../CartContext';
import { FundInvestScreenUtils } from '../form/FundInvestScreenUtils';
import { createGates, type FlowContext, type PurchaseGatesOptions } from './purchaseFlow';

/**
 * The steps between a purchase and its payment: a verified phone number and, the first time, personal details, a
 * checked bank account and a nominee. After completing a step, the user continues to the payment without another press.
 */
export function usePurchaseGates(options: PurchaseGatesOptions) {
  const navigation = useNavigation();
  const theme = useTheme();
  const { updateCart } = useCart();
  const [isPhoneSheetOpen, setPhoneSheetOpen] = useState(false);

  const errorToast = useErrorToast();
  const banner: FlowContext['banner'] = ({ text, validFor }) =>
    FundInvestScreenUtils.showErrorBanner(text, theme[Color.ConrastBG], { validFor, about: errorToast.about });
  const latest = useRef<FlowContext>({ options, updateCart, banner });
  latest.current = { options, updateCart, banner };

  const gates = useMemo(
    () =>
      createGates(
        navigation,
        () => latest.current,
        () => setPhoneSheetOpen(true),
      ),
    [navigation],
  );
  useScreenResult(PennyDropResponseEvent, RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, ({ bankAccountStatus }) => {
    if (bankAccountStatus === PENNYDROP_BANK_STATUS.ACCOUNT_ACTIVE) gates.onAccountActive();
  });

  return {
    banner,
    run() {
      errorToast.dismiss();
      return gates.run();
    },
    storeCart: gates.storeCart,
    phoneSheet: { open: isPhoneSheetOpen, onClose: () => setPhoneSheetOpen(false) },
  };
}
