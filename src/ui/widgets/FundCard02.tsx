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
  /** Together with `planType` it identifies the fund instead of the id. */
  isinCode?: string;
  planType?: PlanType;
  /** What the previous screen knew about the fund, shown until the rest is loaded. */
  known?: Pick<ItemHeadProps, 'name' | 'logo'>;
  /** The folio that the screen is about, if the user holds the fund in several. */
  folio?: string;
}

const styles = StyleSheet.create({
  card: { borderRadius: DIMENS.radius8, paddingVertical: DIMENS.mediumPadding },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin, marginTop: DIMENS.smallMargin },
  // As high as a tag.
  waitingTags: { width: 120, height: 14, marginTop: DIMENS.smallMargin + 4, marginBottom: 4 },
  tag: { borderWidth: 1, borderRadius: DIMENS.radius4, paddingHorizontal: DIMENS.padding3 },
});

/** Direct or regular plan, the type of the fund, and its category if that differs from the type. */
function tagsOf({ purchaseMode, fundType, categoryFilter }: InvestmentProductsFieldsFragment): string[] {
  const group = categoryFilter?.[0]?.categoryFilterValue;
  return [
    purchaseMode && (purchaseMode === UseCase.DIRECT ? 'Direct' : 'Regular'),
    fundType && (fundType === 'ELSS' ? fundType : NumberFormatUtils.toPascalCase(fundType)),
    group !== fundType && group,
  ].filter((tag) => typeof tag === 'string' && tag !== '') as string[];
}

/**
 * Loads the fund by its ISIN or its id, whichever was given at the first render. A screen that shows the card later can
 * call it early, together with its other queries.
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

/** The fund that a screen is about, shown at the top. The card loads the fund itself. */
export const FundCard02 = memo(function FundCard02(props: FundCard02Props) {
  const { fund = null, loading, refetch } = useCardFund(props);
  if (fund || props.known) return <NamedFund {...props} fund={fund} isLoading={loading} />;
  return (
    <QueryView query={{ data: fund, loading, refetch }} waiting={<LoadingPlaceholder />}>
      {(loaded) => <NamedFund {...props} fund={loaded} />}
    </QueryView>
  );
});
