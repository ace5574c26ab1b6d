import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Canvases } from '@/names/canvases';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { EXPERT_FILING_BANNER, FILING_STEPS_BANNER } from '@/services/assets';
import { Button, Header, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useRemainingInsets } from '@/ui/kit/safeArea';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { COLORS } from '@/ui/theme/themeConfig';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import { useGetAllItrPlansQuery, useGetItrConfigsQuery } from '../documents.generated';
import { filingEntity } from '../filingEntity';
import { AchievementStats } from './AchievementStats';
import { type ItrPlan, ItrPlansBottomSheet } from './ItrPlansBottomSheet';
import { MonetizationExplanation } from './MonetizationExplanation';
import { PaytaxStrip } from './PaytaxStrip';
import { UserReviewCards } from './UserReviewCards';

const PROMISES = [
  ['no-payment', 'No need to pay now', 'Pay later at the checkout'],
  ['clipboard', 'No need to worry about the plan', "We'll select it based your ITR info"],
] as const;

const styles = StyleSheet.create({
  lead: {
    padding: DIMENS.margin,
    gap: DIMENS.marginMedium,
    borderBottomLeftRadius: DIMENS.radius16,
    borderBottomRightRadius: DIMENS.radius16,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  struck: { textDecorationLine: 'line-through' },
  link: { alignSelf: 'flex-start' },
  badge: { width: 40, height: 40, borderRadius: DIMENS.radius8, alignItems: 'center', justifyContent: 'center' },
  promise: { flex: 1 },
  experts: { margin: DIMENS.margin },
  end: { height: 100 },
  button: { margin: 0 },
});

/** A banner from the asset host, as wide as the texts. */
function Banner({ path, width, height }: { path: string; width: number; height: number }) {
  const free = useWindowDimensions().width - 2 * DIMENS.margin;
  return <AssetImage borderRadius={DIMENS.radius12} height={(free * height) / width} path={path} width={free} />;
}

/** The price of the first plan, which is the one that most users need. An unknown price is not shown as 0. */
function PricingComponent({ plan }: { plan: ItrPlan | undefined }) {
  const { totalAmount, planAmount } = plan?.pricingInfo ?? {};
  if (typeof totalAmount !== 'number') return null;
  const [discountedPrice, originalPrice] = [Math.floor(totalAmount), Math.floor(planAmount ?? totalAmount)];
  return (
    <View style={styles.row}>
      <TextView color={Color.Text3} type={TextType.Body}>
        Plans starting at
      </TextView>
      <TextView type={TextType.Headline3}>₹ {discountedPrice}</TextView>
      {discountedPrice !== originalPrice ? (
        <TextView color={Color.Text3} style={styles.struck} type={TextType.Body}>
          ₹{originalPrice}
        </TextView>
      ) : null}
    </View>
  );
}

function FilingIntroProps() {
  const theme = useTheme();
  return PROMISES.map(([icon, title, text]) => (
    <View key={icon} style={styles.row}>
      <View style={[styles.badge, { backgroundColor: theme[Color.BG27] }]}>
        <Icon name={icon} size={20} type="active" />
      </View>
      <View style={styles.promise}>
        <TextView type={TextType.Action}>{title}</TextView>
        <TextView color={Color.Text3} type={TextType.Tag}>
          {text}
        </TextView>
      </View>
    </View>
  ));
}

function ExpertAssistedFiling() {
  const navigation = useNavigation();
  return (
    <Touchable
      accessibilityLabel="Expert assisted filing"
      onPress={() => navigation.push(RouteNames.ITR_MARKET_PLACE_PLANS_ROUTE, { marketPlaceId: '1', planTabId: '1' })}
      style={styles.experts}
    >
      <Banner height={1060} path={EXPERT_FILING_BANNER} width={1328} />
    </Touchable>
  );
}

/** Introduces tax filing and its price, before the user links their PAN. */
export default function ItrFilingIntroScreenV2() {
  const theme = useTheme();
  const { top } = useRemainingInsets();
  const navigation = useNavigation();
  const [entity] = useState(filingEntity);
  const [isOpen, setOpen] = useState(false);
  const query = useGetAllItrPlansQuery({ variables: { entity }, fetchPolicy: 'cache-and-network' });
  const { data: configs } = useGetItrConfigsQuery({ fetchPolicy: 'cache-and-network' });
  const plans = query.data?.allItrPlans;

  const viewPlans = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'View Plans' } });
    setOpen(true);
  };
  return (
    <Page forceInset={{ top: 'never' }} style={{ backgroundColor: theme[Color.BG2] }}>
      <AppStatusBar customColor={COLORS.blue100} />
      <View style={{ height: top, backgroundColor: COLORS.blue100 }} />
      <ScrollView>
        <Ground is="light">
          <Header
            backgroundColor={COLORS.blue100}
            elevated={false}
            onBackPress={navigation.goBack}
            showBackbutton
            showInsideSafeArea={false}
            title="Tax Filing"
          />
        </Ground>
        <View style={[styles.lead, { backgroundColor: theme[Color.BG] }]}>
          <Banner height={640} path={FILING_STEPS_BANNER} width={1312} />
          <TextView accessibilityRole="header" type={TextType.Headline3}>
            File IT return yourself in 3 simple steps
          </TextView>
          <TextView type={TextType.Body}>
            Link PAN
            <TextView color={Color.Text4}>{'  |  '}</TextView>
            Autofill data
            <TextView color={Color.Text4}>{'  |  '}</TextView>
            Pay & e-file
          </TextView>
          {plans ? <PricingComponent plan={plans[0]} /> : null}
          {query.loading && !plans ? <TextPlaceholder type={TextType.Headline3} width={200} /> : null}
          <Touchable hitSlop={12} onPress={viewPlans} style={styles.link}>
            <TextView color={Color.Primary} type={TextType.Action}>
              View Plans
            </TextView>
          </Touchable>
          <TextView color={Color.Text3} type={TextType.Tag}>
            *Upto 15% Discount Coupons available at checkout
          </TextView>
          <FilingIntroProps />
        </View>
        <ExpertAssistedFiling />
        <MonetizationExplanation />
        <AchievementStats />
        <UserReviewCards />
        <View style={styles.end} />
      </ScrollView>
      <PaytaxStrip strips={[configs?.itrPaytaxConfigs?.paytaxCommonStrip]} />
      <FootBar>
        <Button
          label="Start Filing Now"
          onPress={() => navigation.push(RouteNames.FILING_ROUTE, { initialRoute: Canvases.addRegisterClient })}
          style={styles.button}
        />
      </FootBar>
      <ItrPlansBottomSheet onClose={() => setOpen(false)} open={isOpen} query={query} />
    </Page>
  );
}
