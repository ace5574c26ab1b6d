import { FlashList } from '@shopify/flash-list';
import { type ReactElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { isSameId } from '@/funds/compare/compareList';
import { useGetSocialLabelsQuery } from '@/funds/documents.generated';
import { useSearchInvestmentProductsQuery } from '@/funds/search/documents.generated';
import { appVersionCode } from '@/funds/search/useSearchResults';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { SocialLabelIcon } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { getFundReturns } from '@/services/fundUtils';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Divider, Header, Icon, TextView, Touchable } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { FundItem } from '@/ui/widgets/FundItem';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { SocialIcon, SocialLabel } from '@/ui/widgets/SocialLabel';
import { socialLabelUtil } from '@/ui/widgets/socialLabelUtil';

export interface SocialLabelsParams {
  /** Shows the funds with this label. Without it, all labels are shown. */
  label?: SocialApprovalLabel;
  /** Set by a link: opens the label with this id on top of the list of all labels. */
  id?: string;
}

const ABOUT_ALL =
  'Over 80% of the investors invest in the top picks by our experts and make their decisions super easy and effective.';

const styles = StyleSheet.create({
  panel: {
    padding: DIMENS.padding,
    paddingBottom: DIMENS.largePadding,
    gap: DIMENS.mediumMargin,
    borderBottomLeftRadius: 30,
    borderBottomRightRadius: 30,
  },
  name: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  drawing: { alignItems: 'center' },
  centred: { textAlign: 'center' },
  fund: { paddingHorizontal: DIMENS.margin - 2 },
  none: { padding: DIMENS.largePadding, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.margin,
    padding: DIMENS.padding,
  },
  texts: { flex: 1 },
  page: { flex: 1 },
});

function Panel({ label, color }: { label?: SocialApprovalLabel; color: string }) {
  return (
    <View style={[styles.panel, { backgroundColor: color }]}>
      {label ? (
        <View style={styles.name}>
          <SocialIcon label={label} size={22} />
          <TextView type={TextType.Headline3}>{label.labelName}</TextView>
        </View>
      ) : (
        <View style={styles.drawing}>
          <Drawing name="five-stars" width={96} />
        </View>
      )}
      <TextView style={!label && styles.centred} type={TextType.Body}>
        {label ? label.labelDescription : ABOUT_ALL}
      </TextView>
    </View>
  );
}

function LabelRow({ label }: { label: SocialApprovalLabel }) {
  const navigation = useNavigation();
  return (
    <Touchable
      onPress={() => navigation.push(RouteNames.SOCIAL_LABELS_ROUTE, { label })}
      style={styles.row}
      trackingData={{
        eventName: EVENT_CARD_CLICKED,
        extraInfo: { label: label.labelName, type: 'Social Label' },
      }}
    >
      <SocialLabel label={label} showIconBackground size={22} />
      <View style={styles.texts}>
        <TextView type={TextType.Headline4}>{label.labelName}</TextView>
        <TextView color={Color.Text3} numberOfLines={3} type={TextType.Body}>
          {label.labelDescription}
        </TextView>
      </View>
      <Icon name="chevron-right" />
    </Touchable>
  );
}

/** `panel` is drawn above the list and scrolls with it. */
function AllLabels({ panel }: { panel: ReactElement }) {
  const navigation = useNavigation();
  const { id } = useParams<'SOCIAL_LABELS_ROUTE'>();
  const query = useGetSocialLabelsQuery({ fetchPolicy: 'cache-and-network' });
  const linkedLabel = query.data?.socialLabels?.find((label) => isSameId(label.id, id));
  const wasOpened = useRef(false);
  useEffect(() => {
    if (!linkedLabel || wasOpened.current || !navigation.isFocused()) return;
    wasOpened.current = true;
    navigation.push(RouteNames.SOCIAL_LABELS_ROUTE, { label: linkedLabel });
  }, [linkedLabel]);
  return (
    <FlashList
      data={socialLabelUtil.byPriority(query.data?.socialLabels ?? [])}
      ItemSeparatorComponent={Divider}
      keyExtractor={(label) => String(label.id)}
      ListEmptyComponent={
        <QueryView pick={({ socialLabels }) => socialLabels} query={query}>
          {() => null}
        </QueryView>
      }
      ListHeaderComponent={panel}
      renderItem={({ item }) => <LabelRow label={item} />}
      showsVerticalScrollIndicator={false}
    />
  );
}

function FundsOfLabel({ label, panel }: { label: SocialApprovalLabel; panel: ReactElement }) {
  const facetFilters = [['enabled:true'], ['purchaseMode:DIRECT'], [`socialApprovalLabels.id:${label.id}`]];
  const query = useSearchInvestmentProductsQuery({
    variables: { request: { facetFilters, appVersionCode: appVersionCode() } },
    fetchPolicy: 'cache-and-network',
  });
  return (
    <FlashList
      data={query.data?.searchInvestmentProducts?.products}
      keyExtractor={({ productId }) => String(productId)}
      ListEmptyComponent={
        <QueryView pick={({ searchInvestmentProducts }) => searchInvestmentProducts?.products} query={query}>
          {() => (
            <TextView color={Color.Text3} style={styles.none} type={TextType.Body}>
              Experts are currently working to choose the best funds for this track. You can check out the other expert
              picks
            </TextView>
          )}
        </QueryView>
      }
      ListHeaderComponent={panel}
      renderItem={({ item }) => {
        const [returnLabel, returnValue] = getFundReturns(item.fundMetaData?.returns);
        return (
          <View style={styles.fund}>
            <FundItem
              fundName={item.fundName}
              imgUrl={item.imageUrl}
              minLumsumAmount={item.minAmount}
              minSipAmount={item.minSipAmount}
              productId={item.productId}
              rating={item.morningStarRating}
              returnLabel={returnLabel}
              returnValue={returnValue === 'N/A' ? null : returnValue}
              socialApprovalLabels={item.socialApprovalLabels.filter((fundLabel) => isSameId(fundLabel.id, label.id))}
            />
          </View>
        );
      }}
      showsVerticalScrollIndicator={false}
    />
  );
}

/** The expert picks: all labels, or the funds with one label. */
export default function SocialLabels() {
  const navigation = useNavigation();
  const { label } = useParams<'SOCIAL_LABELS_ROUTE'>();
  const color = label ? socialLabelUtil.getColor(label)[1] : COLORS.green200;
  const isDark = label?.icon === SocialLabelIcon.TODAYS_PICK;
  const ground = isDark ? 'night' : 'light';
  const panel = (
    <Ground is={ground}>
      <Panel color={color} label={label} />
    </Ground>
  );
  return (
    <Page forceInset={{ top: 'never' }}>
      <AppStatusBar customColor={color} />
      <Ground is={ground}>
        <Header
          backgroundColor={color}
          elevated={false}
          isDark={isDark}
          onBackPress={navigation.goBack}
          showBackbutton
          title={label ? '' : 'Expert Picks'}
        />
      </Ground>
      <View style={styles.page}>
        {label ? <FundsOfLabel label={label} panel={panel} /> : <AllLabels panel={panel} />}
      </View>
    </Page>
  );
}
