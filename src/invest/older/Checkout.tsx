import { useEffect, useRef } from 'react';
import { type GetUserDetailsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useScreenFocus } from '@/app/navigation/useScreenFocus';
import { RouteNames } from '@/names/routes';
import type { InvestmentType } from '@/names/schemaEnums';
import { logError } from '@/services/errors';
import { Loader } from '@/ui/kit';
import { useUpdateCartAndPlaceOrderMutation } from '../documents.generated';

export interface CheckoutParams {
  productId: number;
  /** In rupees. */
  amount: string;
  itemType: InvestmentType;
}

type Step = 'personalDetails' | 'bankDetails' | 'order';

function nextStep(data: GetUserDetailsQuery | undefined): Step | undefined {
  const user = data?.userDetails?.entity;
  if (!user?.userPersonalDetails) return undefined;
  if (!user.userPersonalDetails.fullName) return 'personalDetails';
  return user.userBankDetails?.accountNo ? 'order' : 'bankDetails';
}

/** Orders one fund. If the user's name or bank account is missing, it is asked for first. */
export default function Checkout() {
  const navigation = useNavigation();
  const { productId, amount, itemType } = useParams<'CHECKOUT_ROUTE'>();
  const isFocused = useScreenFocus();
  const { data, error } = useGetUserDetailsQuery();
  const [placeOrder] = useUpdateCartAndPlaceOrderMutation();
  const taken = useRef(new Set<Step>());
  const step = error ? undefined : nextStep(data);

  useEffect(() => {
    // Each step is taken once: the user record also changes for other reasons, which must not place another order.
    if (!step || !isFocused || taken.current.has(step)) return;
    taken.current.add(step);
    if (step === 'personalDetails') navigation.navigate(RouteNames.PERSONAL_DETAILS_ROUTE);
    else if (step === 'bankDetails') navigation.navigate(RouteNames.BANK_DETAILS_ROUTE);
    else {
      placeOrder({ variables: { productId, amount, itemType } }).catch((problem) =>
        logError(problem, { message: 'order not placed' }),
      );
    }
  }, [step, isFocused]);

  return <Loader />;
}
