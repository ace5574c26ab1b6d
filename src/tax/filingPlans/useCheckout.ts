import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { Canvases } from '@/names/canvases';
import { EVENT_BUTTON_CLICKED, EVENT_SCREEN_DETAILS, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { recordEvent } from '@/services/analytics';
import { Context } from '@/workflow/stores';
import { GetItrPaywallUrlDocument } from '../documents.generated';
import { filingEntity } from '../filingEntity';
import { nextStep, PAYMENT_PAGE } from './planPayment';
import { exactRupees, type PricedPlan, useItrPricing } from './pricing';

export const SCREEN = { screen: 'paywall' };

/** The payment page goes to this path when the user has finished there. */
const REDIRECT_PATH = '/paytax/RedirectToVontra';
const MODAL_MS = 3000;

function requestIdIn(address: string): string | undefined {
  try {
    return new URL(address).searchParams.get('requestId') ?? undefined;
  } catch {
    return undefined;
  }
}

/** The price of the plan, the user's coupon, and the payment. */
export function useCheckout() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const stayCheck = useStayCheck();
  const pricing = useItrPricing();
  /** The user may have paid on the payment page, or filed on another device. */
  const next = useLatestResponse(nextStep);
  const [coupon, setCoupon] = useState('');
  /** Whether the server may pick a coupon, until the user chooses or removes one. */
  const [isDefault, setDefault] = useState(true);
  const [isModalShown, setModalShown] = useState(false);
  const [isPaying, setPaying] = useState(false);
  /** Dismissed with the user's next action. */
  const errorToast = useErrorToast();
  const showError = (text: string) => errorToast.show({ text, duration: 5000 });

  /**
   * Counts the price requests. The payment page opens only if the price is still the one that was shown when the user
   * pressed "Pay".
   */
  const priceRequests = useRef(0);

  /** The newest price request. After a refetch, the previous price is shown until the response. */
  const lastRequest = useRef({ coupon: '', defaultCouponApplied: true, isRefetch: false });

  /** The last price request whose coupon was accepted. */
  const acceptedRequest = useRef<{ coupon: string; defaultCouponApplied: boolean } | undefined>(undefined);

  const loadPrice = (code: string, defaultCouponApplied: boolean) => {
    priceRequests.current += 1;
    setCoupon(code);
    setDefault(defaultCouponApplied);
    lastRequest.current = { coupon: code, defaultCouponApplied, isRefetch: false };
    void pricing.load({ coupon: code, defaultCouponApplied });
  };
  const refetchPrice = () => {
    const { coupon, defaultCouponApplied } = lastRequest.current;
    // On the way back from the coupons, the price with the new coupon is still loading.
    if (!pricing.loading) lastRequest.current.isRefetch = true;
    return pricing.load({ coupon, defaultCouponApplied });
  };

  const figures = (plan: PricedPlan) => ({
    plan: 'Basic Tax Saver Plan',
    gst: plan.tax.toFixed(2),
    finalAmount: plan.totalAmount.toFixed(2),
    planAmount: plan.listPrice.toFixed(2),
    appliedCoupon: coupon,
    couponAmount: exactRupees(plan.saving),
    productId: plan.externalId,
  });

  /** There is nothing to pay any more. If the user is on another screen, the return opens when they come back. */
  const openReturn = (step: 'file' | 'none') => {
    const initialRoute = step === 'file' ? Canvases.postPayment : Canvases.unifiedDashboard;
    navigation.whenFocused(() => navigation.replace(RouteNames.FILING_ROUTE, { initialRoute }));
  };

  useEffect(() => {
    void next.load();
    loadPrice('', true);
  }, []);
  useEffect(() => {
    if (next.data && next.data !== 'pay') openReturn(next.data);
  }, [next.data]);
  // Meanwhile the plan may have been paid for, or the return changed, which determines the plan. Failed requests are
  // repeated by `useLatestResponse`.
  useOnReturn(() => Promise.all([next.failed || next.load(), pricing.failed || refetchPrice()]));

  useEffect(() => {
    const plan = pricing.data;
    if (!plan) return;
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo: { ...SCREEN, ...figures(plan) } });
    if (!coupon || !plan.couponError) {
      acceptedRequest.current = { coupon, defaultCouponApplied: isDefault };
      return;
    }
    showError(plan.couponError);
    // If another coupon is refused, the previous one is applied again.
    const before = acceptedRequest.current;
    if (before && before.coupon !== coupon) return loadPrice(before.coupon, before.defaultCouponApplied);
    setCoupon('');
    lastRequest.current.coupon = '';
  }, [pricing.data]);

  const applied = pricing.data?.couponError ? '' : pricing.data?.coupon;
  useEffect(() => {
    setModalShown(Boolean(applied));
    const timer = setTimeout(() => setModalShown(false), MODAL_MS);
    return () => clearTimeout(timer);
  }, [applied]);

  const applyCoupon = (code: string, couponAmount: string) => {
    errorToast.dismiss();
    loadPrice(code, false);
    const extraInfo = { label: 'coupon applied', ...SCREEN, coupon: code, couponAmount };
    recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo });
  };

  const loadPaymentAddress = async (): Promise<string> => {
    const { data } = await client.query({
      query: GetItrPaywallUrlDocument,
      variables: { entity: filingEntity() },
      fetchPolicy: 'network-only',
    });
    if (!data?.itrPaywallWebUrl?.url) throw new Error('The payment page has no address.');
    return data.itrPaywallWebUrl.url;
  };

  const pay = async () => {
    if (isPaying || pricing.loading || !pricing.data) return;
    errorToast.dismiss();
    setPaying(true);
    const request = priceRequests.current;
    const hasStayed = stayCheck();
    const isCurrent = () => request === priceRequests.current && hasStayed();
    try {
      const step = await nextStep();
      if (step !== 'pay') return openReturn(step);
      const uri = await loadPaymentAddress();
      if (!isCurrent()) return;
      const extraInfo = { label: 'pay and efile', ...SCREEN, ...figures(pricing.data), requestId: requestIdIn(uri) };
      recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
      const queryParams = { couponCode: coupon, defaultCoupon: isDefault };
      // While the payment is pending, the return opens the payment page again with these values.
      Context.setGlobalContext(PAYMENT_PAGE, uri);
      Context.setGlobalContext('ItrPaywallCouponQueryParams', queryParams);
      navigation.replace(RouteNames.ITR_WEB_VIEW, {
        title: 'Complete your payment',
        uri,
        queryParams,
        redirectUrl: REDIRECT_PATH,
        filingCanvas: Canvases.postPayment,
        redirectBackPress: RouteNames.TAX_FILING_CHECKOUT,
        showPaymentPopup: true,
        popupCtaText: 'Got it!',
      });
    } catch (error) {
      console.debug(error);
      if (isCurrent()) showError('Something went wrong. Please try again later.');
    } finally {
      setPaying(false);
    }
  };

  const isLoaded = next.data !== undefined;
  return {
    /** Empty until it is known that there is something to pay. */
    pricing: {
      data: next.data === 'pay' ? pricing.data : undefined,
      loading: (next.loading && !isLoaded) || (pricing.loading && !lastRequest.current.isRefetch),
      failed: (next.failed && !isLoaded) || pricing.failed,
    },
    coupon,
    isModalShown,
    isBusy: isPaying || pricing.loading,
    applyCoupon,
    /** The user is thinking about the price: a payment page that is still loading must not open. */
    stopOpeningPayment() {
      priceRequests.current += 1;
    },
    removeCoupon: () => loadPrice('', false),
    retry() {
      void next.load();
      loadPrice(coupon, isDefault);
    },
    pay,
  };
}
