import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import {
  useGetInvestmentProductFromIsinCodeQuery,
  useGetInvestmentProductsQuery,
} from '@/api/documents/products.generated';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { type PlanType, UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { getProductCategory } from '@/services/fundUtils';
import { NumberFormatUtils } from '@/services/numberFormat';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ItemHead, type ItemHeadProps } from '@/ui/widgets/ItemRow';
import { LoadingPlaceholder, Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';

export interface FundCard02Props {
  id: string;
  showTags?: boolean;
  /** A tap opens the fund's page. */
  clickable?: boolean;
  /** Together with the plan it finds the fund in place of the id. */
  isinCode?: string;
  planType?: PlanType;
  /** What the screen before has said of the fund: it stands there until the rest has come. */
  known?: Pick<ItemHeadProps, 'name' | 'logo'>;
  /** What the screen is about, where the fund is held in another folio, too. */
  folio?: string;
}

const styles = StyleSheet.create({
  card: { borderRadius: DIMENS.radius8, paddingVertical: DIMENS.mediumPadding },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin, marginTop: DIMENS.smallMargin },
  // As high as a tag.
  waitingTags: { width: 120, height: 14, marginTop: DIMENS.smallMargin + 4, marginBottom: 4 },
  tag: { borderWidth: 1, borderRadius: DIMENS.radius4, paddingHorizontal: DIMENS.padding3 },
});

/** The way in which the fund is sold, its type, and its group where that says more than the type. */
function tagsOf({ purchaseMode, fundType, categoryFilter }: InvestmentProductsFieldsFragment): string[] {
  const group = categoryFilter?.[0]?.categoryFilterValue;
  return [
    purchaseMode && (purchaseMode === UseCase.DIRECT ? 'Direct' : 'Regular'),
    fundType && NumberFormatUtils.toPascalCase(fundType),
    group !== fundType && group,
  ].filter((tag) => typeof tag === 'string' && tag !== '') as string[];
}

/**
 * Asked by the way that was given when the card first showed. A screen that draws the card later asks along with its
 * other questions.
 */
export function useCardFund({ id, isinCode = '', planType }: FundCard02Props) {
  const [byIsin] = useState(Boolean(isinCode && planType));
  const known = useGetInvestmentProductsQuery({ variables: { fundId: id }, skip: byIsin });
  const found = useGetInvestmentProductFromIsinCodeQuery({ variables: { isinCode, planType }, skip: !byIsin });
  return byIsin
    ? { ...found, fund: found.data?.investmentProductFromIsinCode?.[0] }
    : { ...known, fund: known.data?.investmentProducts };
}

function Tags({ fund }: { fund: InvestmentProductsFieldsFragment }) {
  const theme = useTheme();
  return (
    <View style={styles.tags}>
      {tagsOf(fund).map((tag) => (
        <View key={tag} style={[styles.tag, { borderColor: theme[Color.Border1] }]}>
          <TextView color={Color.Text3} type={TextType.Tag}>
            {tag}
          </TextView>
        </View>
      ))}
    </View>
  );
}

type NamedFundProps = Pick<FundCard02Props, 'id' | 'showTags' | 'clickable' | 'known' | 'folio'> & {
  fund: InvestmentProductsFieldsFragment | null;
  isLoading?: boolean;
};

function NamedFund({ id, fund, isLoading, known, folio, showTags = true, clickable = true }: NamedFundProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { fundName, nfo, isinCode, planType } = fund ?? {};
  const category = getProductCategory({ isNfo: nfo });
  const open = () =>
    navigateToFundPage(navigation, id, fund ? fundPreview(fund) : (known ?? {}), category, isinCode, planType);
  const tags = fund ? <Tags fund={fund} /> : isLoading ? <Placeholder style={styles.waitingTags} /> : null;
  return (
    <Touchable
      accessibilityRole={clickable ? 'button' : 'none'}
      onPress={() => clickable && open()}
      style={[styles.card, { backgroundColor: theme[Color.BG] }]}
      trackingData={{
        eventName: EVENT_CARD_CLICKED,
        extraInfo: { product_id: id, fundName: fundName ?? known?.name, category },
      }}
    >
      <ItemHead
        folio={folio}
        hasChevron={clickable}
        logo={known?.logo ?? fund?.imageUrl}
        name={fund ? (nfo ? `${fundName} - NFO` : fundName) : known?.name}
        note={showTags ? tags : null}
      />
    </Touchable>
  );
}

/** Names one fund at the head of a screen about it, and loads it by itself. */
export const FundCard02 = memo(function FundCard02(props: FundCard02Props) {
  const { fund = null, loading, refetch } = useCardFund(props);
  if (fund || props.known) return <NamedFund {...props} fund={fund} isLoading={loading} />;
  return (
    <QueryView query={{ data: fund, loading, refetch }} waiting={<LoadingPlaceholder />}>
      {(loaded) => <NamedFund {...props} fund={loaded} />}
    </QueryView>
  );
});
