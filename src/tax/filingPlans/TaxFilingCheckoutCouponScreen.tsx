import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import {
  EVENT_CARD_CLICKED,
  EVENT_FOCUS_CHANGED,
  EVENT_ICON_CLICKED,
  EVENT_SCREEN_DETAILS,
  EVENT_SCREEN_VIEW,
  EVENT_TEXT_CLICKED,
  EVENT_TOAST_DISPLAYED,
} from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Header, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { CouponInput } from './CouponInput';
import { Coupon as CouponTicket } from './CouponTicket';
import { type Coupon, couponAmount, useItrPricing } from './pricing';

export interface TaxFilingCheckoutCouponParams {
  /** The coupon that is applied now, or empty. */
  couponCode?: string;
  listPrice?: number;
  setCoupon: (code: string, amount: string) => void;
}

const SCREEN = { screen: 'Paywall coupons' };
const INVALID = 'Invalid coupon';
/** Time to see which coupon is selected before the screen closes. */
const CLOSE_DELAY_MS = 500;
/** After this time the page is shown even if the prices are still loading. */
const MAX_WAIT_MS = 2000;

const styles = StyleSheet.create({
  column: { padding: DIMENS.margin, gap: DIMENS.margin, paddingBottom: 150 },
});

const record = (eventName: string, extraInfo: Record<string, unknown> = {}) =>
  recordEvent({ eventName, extraInfo: { ...extraInfo, ...SCREEN } });

/** A timeout that is cancelled when the screen closes. */
function useLater() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (run: () => void, pause: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(run, pause);
  };
}

const TITLE = 'Coupons';

/** Lets the user type or select a coupon for the filing plan. */
export default function TaxFilingCheckoutCouponScreen() {
  const navigation = useNavigation();
  const { couponCode = '', listPrice = 0, setCoupon } = useParams<'TAX_FILING_CHECKOUT_COUPON'>();
  const [typed, setTyped] = useState(couponCode);
  const [selected, setSelected] = useState(couponCode);
  const [isWaiting, setWaiting] = useState(true);
  const pricing = useItrPricing();
  const { data: plan, loading, failed, load } = pricing;
  const later = useLater();

  useEffect(() => {
    record(EVENT_SCREEN_VIEW);
    const timer = setTimeout(() => setWaiting(false), MAX_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);
  const loadPrice = () => void load({ coupon: typed, defaultCouponApplied: false });
  useEffect(loadPrice, [typed]);
  useEffect(() => {
    if (!plan) return;
    record(EVENT_SCREEN_DETAILS, { coupons: JSON.stringify(plan.coupons) });
    if (plan.couponError) record(EVENT_TOAST_DISPLAYED, { label: 'enter valid coupon' });
  }, [plan]);

  if (isWaiting && !plan) {
    return (
      <Page>
        <Header onBackPress={navigation.goBack} showBackbutton title={TITLE} />
        <Loader />
      </Page>
    );
  }
  const apply = () => {
    const listed = plan?.coupons.find(({ code }) => code === typed);
    record(EVENT_TEXT_CLICKED, { label: 'apply', couponCode: typed, couponAmount: listed?.discountValue });
    setCoupon(typed, '');
    navigation.goBack();
  };
  const choose = (coupon: Coupon) => {
    const { code, discountValue } = coupon;
    record(EVENT_CARD_CLICKED, { label: 'coupon', couponCode: code, couponAmount: discountValue });
    if (code === selected) return setSelected('');
    setSelected(code);
    setCoupon(code, couponAmount(coupon, listPrice));
    later(navigation.goBack, CLOSE_DELAY_MS);
  };
  const back = () => {
    record(EVENT_ICON_CLICKED, { label: 'go back' });
    navigation.goBack();
  };
  // Without a response, a typed code counts as invalid. An empty field never shows an error.
  const error = plan && !loading && !failed ? plan.couponError : typed && INVALID;
  const recordFocus = (status: '0' | '1') => record(EVENT_FOCUS_CHANGED, { label: 'coupon code', status });
  return (
    <Page>
      <Header onBackPress={back} showBackbutton title={TITLE} />
      <ScrollView contentContainerStyle={styles.column}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Have a coupon code?
        </TextView>
        <CouponInput
          error={error}
          onBlur={() => recordFocus('0')}
          onChangeText={setTyped}
          onFocus={() => recordFocus('1')}
          onRightPress={apply}
          value={typed}
        />
        <View style={{ gap: DIMENS.margin }}>
          <QueryView onRetry={loadPrice} query={pricing}>
            {({ coupons }) =>
              coupons.map((coupon, index) => (
                <CouponTicket
                  couponCode={coupon.code}
                  couponSubtext={coupon.description}
                  index={index}
                  key={coupon.code}
                  onPressCoupon={() => choose(coupon)}
                  selected={coupon.code === selected}
                />
              ))
            }
          </QueryView>
        </View>
      </ScrollView>
    </Page>
  );
}
