import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { GetSimilarFundsForPortfolioDashboardFundDetailPageQuery } from '@/funds/older/documents.generated';
import { useGetSimilarFundsForPortfolioDashboardFundDetailPageQuery } from '@/funds/older/documents.generated';
import { Color } from '@/names/colors';
import { EVENT_SCREEN_DETAILS } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { ExpandableList } from '@/ui/widgets/ExpandableList';
import { ItemCard } from '@/ui/widgets/ItemCard';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';

type Answer = NonNullable<
  GetSimilarFundsForPortfolioDashboardFundDetailPageQuery['getSimilarFundsForDashboardPortfolioFundDetailPage']
>;
type Entry = NonNullable<NonNullable<Answer['fundsForIsisns']>[number]>;
type SimilarFund = NonNullable<NonNullable<Entry['funds']>[number]>;

interface SimilarFundsProps {
  isinCode: string | null | undefined;
  /** These funds are left out. */
  userInvestedIsinCodes: readonly string[];
}

const SCREEN = 'DashboardInvestmentDeatils';

const styles = StyleSheet.create({
  block: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  card: { marginBottom: DIMENS.marginMedium },
  rating: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: 20,
    paddingHorizontal: 6,
    borderRadius: DIMENS.radius4,
  },
});

const ratingColor = (rating: number) => (rating > 3 ? Color.BG39 : rating === 3 ? Color.BG40 : Color.BG41);

function Rating({ rating }: { rating: number }) {
  const theme = useTheme();
  return (
    <View style={[styles.rating, { backgroundColor: theme[ratingColor(rating)] }]}>
      <Icon color={Color.BG} name="star" size={12} />
      <TextView color={Color.BG} type={TextType.Tag2}>
        {rating}
      </TextView>
    </View>
  );
}

function FundCard({ fund }: { fund: SimilarFund }) {
  const navigation = useNavigation();
  const [fundId, fundName] = [String(fund.productId ?? ''), fund.fundName ?? ''];
  const rating = fund.rating ?? 0;
  const least = (value: number | null | undefined) => (
    <Amount decimals={{ upTo: 2 }} grouped={false} value={value || null} />
  );
  return (
    <View style={styles.card}>
      <ItemCard
        end={rating > 0 ? <Rating rating={rating} /> : null}
        facts={[
          { caption: 'Min. Lumpsum ', value: least(fund.minLumsumAmount) },
          { caption: 'Min. SIP', value: least(fund.minSipAmount) },
          {
            caption: fund.returnKey ? `Returns (${fund.returnKey})` : 'Returns',
            value: <Change decimals={{ upTo: 2 }} percent={Number(fund.returnValue ?? 0) || undefined} />,
          },
        ]}
        logo={fund.imageUrl}
        name={fundName}
        onPress={() => navigateToFundPage(navigation, fundId, { name: fundName, logo: fund.imageUrl })}
        trackingData={{ extraInfo: { label: SCREEN, fundId, fundName } }}
      />
    </View>
  );
}

/** Funds that are similar to the holding. Nothing is shown if there are none, or if they can't be loaded. */
export function SimilarFunds({ isinCode, userInvestedIsinCodes }: SimilarFundsProps) {
  const theme = useTheme();
  const isin = isinCode ?? '';
  const { data, error } = useGetSimilarFundsForPortfolioDashboardFundDetailPageQuery({
    variables: { isinCodesForSimilarFunds: [isin], userInvestedIsinCodes: [...userInvestedIsinCodes] },
    skip: !isin,
  });
  const entries = data?.getSimilarFundsForDashboardPortfolioFundDetailPage?.fundsForIsisns;
  const funds = data && (entries?.find((entry) => entry?.isinCode === isin)?.funds ?? []).filter((fund) => !!fund);
  useEffect(() => {
    if (!funds) return;
    const similarFundsInfo = funds.map(({ productId, fundName }) => ({ id: productId ?? '', name: fundName ?? '' }));
    const extraInfo = {
      label: SCREEN,
      isinCode: isin,
      isSimilarFundsShown: funds.length > 0 ? 1 : 0,
      similarFundsInfo,
    };
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo });
  }, [data]);

  if (!isin || (error && !funds) || funds?.length === 0) return null;
  return (
    <View style={[styles.block, { backgroundColor: theme[Color.BG2] }]}>
      <TextView type={TextType.Headline4}>Similar funds for you</TextView>
      {funds ? (
        <View>
          <ExpandableList
            items={funds}
            keyOf={({ productId }) => String(productId)}
            renderItem={(fund) => <FundCard fund={fund} />}
            trackingData={{ extraInfo: { category: 'NORMAL_FUND' } }}
          />
        </View>
      ) : (
        <ItemPlaceholder />
      )}
    </View>
  );
}
