import { useEffect, useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { hasNomineeDetails } from '@/app/user/accountDetails';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { recordEvent } from '@/services/analytics';
import { purchaseStep } from '../beforePayment/purchaseFlow';
import { usePressAfterLoading } from '../beforePayment/usePressAfterLoading';
import { usePurchaseGates } from '../beforePayment/usePurchaseGates';
import { type Cart, isUnchanged, isVirtualFolio } from '../cart';
import { type Purchase, pressDetails } from './purchase';
import { useInvestConsent } from './useInvestConsent';
import type { InvestFacts } from './useInvestFacts';

/** A purchase with real money: consent, nominee details, then the remaining steps to the payment. */
export function useRealPurchase(cart: Cart, purchase: Purchase, facts: InvestFacts) {
  const navigation = useNavigation();
  const stayCheck = useStayCheck();
  const isReal = !isVirtualFolio(cart);
  const { user, hasVerifiedAccount } = facts;
  const consent = useInvestConsent(isReal);
  const [isNomineeAsked, setNomineeAsked] = useState(false);
  const [isNomineeSettled, setNomineeSettled] = useState(false);
  const [isResuming, setResuming] = useState(false);
  const getCart = () => ({ ...cart, ...purchase.decision() });
  const gates = usePurchaseGates({
    user,
    hasVerifiedAccount,
    isNomineeSettled,
    getCart,
    isPayable: () => !purchase.problem(),
  });

  const isNomineeMissing = isReal && Boolean(user.userDetails) && !isNomineeSettled && !hasNomineeDetails(user);
  useEffect(() => {
    // The steps of a purchase change the user's data, too. The sheet must not open on top of them, nor while the user is
    // typing an amount: then it opens when they press the button.
    if (isNomineeMissing && navigation.isFocused() && !purchase.isAmountEntered()) setNomineeAsked(true);
  }, [isNomineeMissing, user]);

  const pressAfterLoading = usePressAfterLoading(facts.isReading, getCart, () => {
    if (facts.isFailed) return;
    if (isNomineeMissing) setNomineeAsked(true);
    else gates.run();
  });
  const press = () => {
    if (!consent.pass()) return;
    recordEvent({
      eventName: EVENT_BUTTON_CLICKED,
      extraInfo: { label: 'Proceed to payment', ...pressDetails(purchase) },
    });
    pressAfterLoading.press();
  };

  /** The nominee sheet opens by itself, before the user has agreed to the terms, so the whole flow is still ahead. */
  const onNomineeSaved = async (step: string) => {
    if (step !== 'nominee') return;
    navigation.popTop();
    setNomineeSettled(true);
    const hasStayed = stayCheck();
    const chosen = getCart();
    await facts.reload();
    if (hasStayed() && isUnchanged(chosen, getCart())) setResuming(true);
  };
  useEffect(() => {
    if (!isResuming) return;
    setResuming(false);
    // As with the button, nothing is bought while the user's limits are unknown. If the consent is missing, no error is
    // shown, since the user has not pressed the button.
    if (!facts.isFailed && !consent.isMissing) press();
  }, [isResuming]);

  const addNominee = async () => {
    setNomineeAsked(false);
    const kept = await gates.storeCart();
    if (kept) navigation.push(RouteNames.NOMINEE_DETAILS_ROUTE, purchaseStep(kept, onNomineeSaved));
  };

  return {
    consent,
    press,
    isWaiting: pressAfterLoading.isWaiting,
    phoneSheet: gates.phoneSheet,
    nomineeSheet: {
      open: isNomineeAsked && isNomineeMissing,
      onClose: () => setNomineeAsked(false),
      onAdd: addNominee,
    },
  };
}
