import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getProductCategory } from '@/services/fundUtils';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Change } from '@/ui/widgets/Change';
import { FundRating } from '@/ui/widgets/FundRating';
import { ItemCard } from '@/ui/widgets/ItemCard';
import { useFund } from '../FundContext';

type SimilarFund = NonNullable<NonNullable<FundFieldsv2Fragment['similarFunds']>[number]>;

const SHORT = 3;

const styles = StyleSheet.create({
  block: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.marginLarge, gap: DIMENS.marginMedium },
  title: { fontSize: 16 },
  return: { alignItems: 'flex-end' },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    minHeight: DIMENS.actionableHeight,
    gap: DIMENS.smallMargin,
  },
});

function Return({ cagr5Y }: Pick<SimilarFund, 'cagr5Y'>) {
  return (
    <View style={styles.return}>
      <Change rate={cagr5Y || null} />
      <TextView color={Color.Text3} type={TextType.Tag3}>
        5Y CAGR
      </TextView>
    </View>
  );
}

interface FundItem02Props {
  similarFund: SimilarFund;
  /** The category of the fund to which the page belongs. */
  category: string;
  nfoStatus?: string | null;
}

/** A similar fund. A tap opens its page on top of this one. */
const FundItem02 = memo(({ similarFund, category, nfoStatus }: FundItem02Props) => {
  const navigation = useNavigation();
  const { productId, name, image, cagr5Y, expenseRatio, risk, rating } = similarFund;
  const open = () => {
    navigation.push(RouteNames.NEW_FUND_ROUTE, {
      fundId: String(productId),
      fundName: name ?? undefined,
      known: { name, logo: image },
    });
    const extraInfo = { label: 'FUND_PAGE', fundId: productId, fundName: name, category, nfoStatus };
    recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo });
  };
  return (
    <ItemCard
      end={<Return cagr5Y={cagr5Y} />}
      facts={[
        { caption: 'Exp. Ratio', value: expenseRatio ? `${expenseRatio.toFixed(2)}%` : '--' },
        { caption: 'Risk', value: risk || '-' },
        { caption: 'Rating', value: <FundRating rating={rating} /> },
      ]}
      logo={image}
      name={name}
      onPress={open}
      shouldRecordEvent={false}
    />
  );
});

/** Similar funds: the first three, and all of them once the user has tapped "See more". */
export function SimilarFunds() {
  const theme = useTheme();
  const fund = useFund();
  const [isWhole, setWhole] = useState(false);
  const about = { category: getProductCategory(fund), nfoStatus: fund.nfoDetails?.nfoState };
  const funds = fund.similarFunds ?? [];
  const turn = () => {
    setWhole(!isWhole);
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: isWhole ? 'Hide' : 'See More', ...about } });
  };
  return (
    <View style={[styles.block, { backgroundColor: theme[Color.Disabled] }]}>
      <TextView accessibilityRole="header" style={styles.title} type={TextType.Action}>
        More Similar Funds
      </TextView>
      {(isWhole ? funds : funds.slice(0, SHORT)).map(
        (similar) => similar && <FundItem02 key={similar.productId} similarFund={similar} {...about} />,
      )}
      <Touchable onPress={turn} style={styles.link}>
        <TextView color={Color.Primary} type={TextType.Action}>
          {isWhole ? 'Hide' : 'See more'}
        </TextView>
        <Icon name={isWhole ? 'chevron-up' : 'chevron-down'} size={20} type="active" />
      </Touchable>
    </View>
  );
}
