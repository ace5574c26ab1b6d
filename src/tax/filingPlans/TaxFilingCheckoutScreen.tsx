import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetFaqByCategoryQuery } from '@/api/documents/faq.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color, type ColorToken } from '@/names/colors';
import {
  EVENT_BOTTOM_SHEET_STATE_CHANGE,
  EVENT_ICON_CLICKED,
  EVENT_SCREEN_VIEW,
  EVENT_TEXT_CLICKED,
} from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { htmlBlocks } from '@/onboarding/consents/htmlBlocks';
import { recordEvent } from '@/services/analytics';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Divider, Header, Icon, Loader, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { useGetItrConfigsQuery } from '../documents.generated';
import { AchievementStats } from './AchievementStats';
import { CouponAppliedModal } from './CouponAppliedModal';
import { PaytaxStrip } from './PaytaxStrip';
import { exactRupees, type PricedPlan } from './pricing';
import { UserReviewCards } from './UserReviewCards';
import { SCREEN, useCheckout } from './useCheckout';

/** Analytics data for the question whether to remove the coupon. */
const REMOVAL = { ...SCREEN, header: 'remove coupon bottom sheet' };

const styles = StyleSheet.create({
  column: { padding: DIMENS.margin },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: DIMENS.margin,
    borderRadius: DIMENS.radius12,
  },
  text: { flex: 1 },
  title: { marginTop: DIMENS.marginLarge, marginBottom: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 52, gap: DIMENS.mediumMargin },
  sum: { height: 4, borderTopWidth: DIMENS.borderWidth, borderBottomWidth: DIMENS.borderWidth },
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
  proposition: { flexDirection: 'row', gap: DIMENS.marginMedium, marginBottom: DIMENS.mediumMargin },
  separator: { height: 8 },
  card: {
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
    padding: DIMENS.paddingMedium,
    marginBottom: DIMENS.mediumMargin,
  },
  word: { fontSize: 16 },
  end: { height: 100 },
  button: { margin: 0 },
});

/** The double line above a total. */
function SumRule() {
  const line = useTheme()[Color.Border2];
  return <View style={[styles.sum, { borderTopColor: line, borderBottomColor: line }]} />;
}

interface AmountRowProps {
  label: string;
  text: string;
  color?: ColorToken;
  isTotal?: boolean;
  isAboveTotal?: boolean;
  children?: ReactNode;
}

const AmountRow = ({ label, text, color, isTotal = false, isAboveTotal = false, children }: AmountRowProps) => (
  <>
    <View style={styles.row}>
      <TextView color={isTotal ? Color.Text1 : Color.Text3} type={isTotal ? TextType.Action : TextType.Body}>
        {label}
      </TextView>
      <View style={styles.text}>{children}</View>
      <TextView color={color} type={isTotal ? TextType.Headline4 : TextType.Action}>
        {text}
      </TextView>
    </View>
    {isAboveTotal ? <SumRule /> : <Divider />}
  </>
);

function FAQCard({ question, answer }: { question: string; answer: string }) {
  const theme = useTheme();
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    const extraInfo = { label: isOpen ? 'collapse' : 'expand', ...SCREEN, question };
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo });
    setOpen(!isOpen);
  };
  return (
    <View style={[styles.card, { borderColor: theme[Color.Border1], backgroundColor: theme[Color.BG4] }]}>
      <Touchable aria-expanded={isOpen} onPress={toggle} style={styles.row}>
        <TextView style={styles.text} type={TextType.Action}>
          {question}
        </TextView>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
      </Touchable>
      {isOpen ? (
        <TextView color={Color.Text3} type={TextType.Body}>
          {answer}
        </TextView>
      ) : null}
    </View>
  );
}

function Questions() {
  const variables = { categoryId: 'FAQ_FILING', sectionId: 'FAQ_MONETISATION' };
  const { data } = useGetFaqByCategoryQuery({ variables, fetchPolicy: 'cache-and-network' });
  const questions = data?.faqByCategory?.questions ?? [];
  if (questions.length === 0) return null;
  return (
    <View style={styles.column}>
      <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
        Frequently Asked Questions
      </TextView>
      {questions.map((entry) => (
        <FAQCard key={entry.question} {...entry} />
      ))}
    </View>
  );
}

function ValueProposition({ lines }: { lines: readonly string[] }) {
  if (lines.length === 0) return null;
  return (
    <>
      <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
        We made e-filing incredibly easy for you :)
      </TextView>
      {lines.map((line) => (
        <View key={line} style={styles.proposition}>
          <Icon color={Color.Success} name="checkmark" size={20} />
          <View style={styles.text}>
            {htmlBlocks(line).map((runs, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a text stay in their order.
              <TextView color={Color.Text2} key={index} type={TextType.Body1}>
                {runs.map(({ text, isBold }) => (
                  <TextView
                    color={Color.Text2}
                    key={text}
                    style={styles.word}
                    type={isBold ? TextType.Action : TextType.Body1}
                  >
                    {text}
                  </TextView>
                ))}
              </TextView>
            ))}
          </View>
        </View>
      ))}
    </>
  );
}

const TITLE = 'Last step before e-filing';

/** The checkout for the filing fee, before the return is filed. */
export default function TaxFilingCheckoutScreen() {
  const theme = useTheme();
  const navigation = useNavigation();
  const checkout = useCheckout();
  const [isConfirming, setConfirming] = useState(false);
  const { data: configs } = useGetItrConfigsQuery({ fetchPolicy: 'cache-and-network' });
  const { data: plan, loading, failed } = checkout.pricing;
  useEffect(() => recordEvent({ eventName: EVENT_SCREEN_VIEW, extraInfo: SCREEN }), []);

  const setRemovalSheetOpen = (next: boolean) => {
    setConfirming(next);
    if (next) checkout.stopOpeningPayment();
    const extraInfo = { label: 'remove coupon', ...SCREEN, status: next ? '1' : '0' };
    recordEvent({ eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, extraInfo });
  };
  const back = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'go back', ...SCREEN } });
    navigation.goBack();
  };
  const viewCoupons = ({ listPrice }: PricedPlan) => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'view coupons', ...SCREEN } });
    const params = { couponCode: checkout.coupon, listPrice, setCoupon: checkout.applyCoupon };
    navigation.push(RouteNames.TAX_FILING_CHECKOUT_COUPON, params);
  };

  // If a newer price could not be loaded, the old one is not shown: the payment page would ask for a different amount.
  if (loading || failed || !plan) {
    return (
      <Page>
        <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title={TITLE} />
        {failed ? <ErrorLoadingPage onReload={checkout.retry} /> : <Loader />}
      </Page>
    );
  }
  const couponAmount = exactRupees(plan.saving);
  const { paytaxCommonStrip, paywallDisclaimerStrip } = configs?.itrPaytaxConfigs ?? {};
  const separator = <View style={[styles.separator, { backgroundColor: theme[Color.BG2] }]} />;
  return (
    <Page>
      <ScrollView>
        <Header elevated={false} onBackPress={back} showBackbutton title={TITLE} />
        <View style={styles.column}>
          <View style={[styles.banner, { backgroundColor: theme[Color.SuccessBG] }]}>
            <TextView style={styles.text} type={TextType.Headline4}>
              Make payment and proceed to e-file
            </TextView>
            <Drawing name="return-filed" width={112} />
          </View>
          <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
            Tax filing fee
          </TextView>
          <Divider />
          <AmountRow label="Plan Amount" text={exactRupees(plan.listPrice)} />
          {plan.saving !== 0 ? (
            <AmountRow color={Color.Success} label="Discount Applied" text={`- ${exactRupees(plan.saving)}`}>
              <Touchable
                accessibilityLabel="Remove coupon"
                hitSlop={12}
                onPress={() => {
                  const extraInfo = { label: 'remove coupon', ...SCREEN, coupon: checkout.coupon, couponAmount };
                  recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo });
                  setRemovalSheetOpen(true);
                }}
                style={styles.link}
              >
                <Icon name="close-rounded" size={20} type="inactive" />
              </Touchable>
            </AmountRow>
          ) : null}
          <AmountRow isAboveTotal label="GST" text={exactRupees(plan.tax)} />
          <AmountRow isTotal label="Amount to Pay" text={exactRupees(plan.totalAmount)} />
          <Touchable onPress={() => viewCoupons(plan)} style={styles.link}>
            <TextView color={Color.Primary} style={styles.underlined} type={TextType.Action}>
              View Coupons
            </TextView>
          </Touchable>
          <ValueProposition lines={plan.valueProps} />
        </View>
        {separator}
        <AchievementStats />
        <UserReviewCards />
        {separator}
        <Questions />
        <View style={styles.end} />
      </ScrollView>
      <PaytaxStrip strips={[paywallDisclaimerStrip, paytaxCommonStrip]} />
      <FootBar>
        <Button
          isBusy={checkout.isBusy}
          label={`Pay ${exactRupees(plan.totalAmount)} and e-File`}
          onPress={checkout.pay}
          style={styles.button}
        />
      </FootBar>
      <CouponAppliedModal savedAmount={exactRupees(plan.saving)} showModal={checkout.isModalShown} />
      <ConfirmSheet
        actions={[
          {
            label: 'No, Cancel',
            onPress: () => setRemovalSheetOpen(false),
            trackingData: { extraInfo: { label: 'no cancel', ...REMOVAL } },
          },
          {
            label: 'Yes, Remove',
            onPress: () => {
              setRemovalSheetOpen(false);
              checkout.removeCoupon();
            },
            trackingData: {
              extraInfo: { label: 'yes remove', ...REMOVAL, couponCode: checkout.coupon, couponAmount },
            },
          },
        ]}
        onClose={() => {
          recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'cross', ...REMOVAL } });
          setRemovalSheetOpen(false);
        }}
        open={isConfirming}
        title="Remove Coupon?"
        titleType={TextType.H2}
      >
        <TextView type={TextType.Body}>You will lose out on your discount!</TextView>
        <TextView color={Color.Text3} type={TextType.Body}>
          Are you sure you want to remove the coupon?
        </TextView>
      </ConfirmSheet>
    </Page>
  );
}
