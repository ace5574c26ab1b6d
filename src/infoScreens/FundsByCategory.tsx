import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { type FundRecord, searchFunds } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { getFundReturns } from '@/services/fundUtils';
import { ALGOLIA_INDEX_MIN_SIP_ASC } from '@/services/searchIndexes';
import { LoadingView, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FundItem } from '@/ui/widgets/FundItem';
import { TabPages } from '@/ui/widgets/TabPages';
import type { BlockProps, ContentBlock } from './types';

const SHOWN = 3;

type Category = NonNullable<NonNullable<ContentBlock['categories']>[number]>;

async function firstOf({ fundType }: Category): Promise<FundRecord[]> {
  const filters = [
    ['enabled:true'],
    ['purchaseMode:DIRECT'],
    [`fundType:${fundType?.category ?? ''}`],
    (fundType?.subCategories ?? []).map((name) => `categoryFilter.categoryFilterValue:${name}`),
  ];
  return searchFunds(ALGOLIA_INDEX_MIN_SIP_ASC, filters, { hitsPerPage: SHOWN, distinct: SHOWN });
}

/** The answer for each kind, by its place, once it is there. One that failed is an empty list. */
function useFirstFunds(categories: readonly Category[]): Readonly<Record<number, FundRecord[]>> {
  const [found, setFound] = useState<Readonly<Record<number, FundRecord[]>>>({});
  useEffect(() => {
    let isShown = true;
    categories.forEach(async (category, place) => {
      const funds = await firstOf(category).catch((error): FundRecord[] => {
        console.debug(error);
        return [];
      });
      if (isShown) setFound((others) => ({ ...others, [place]: funds }));
    });
    return () => {
      isShown = false;
    };
  }, []);
  return found;
}

function Funds({ funds }: { funds: readonly FundRecord[] | undefined }) {
  if (!funds) return <LoadingView />;
  return (
    <View style={{ paddingTop: DIMENS.margin }}>
      {funds.map((fund) => {
        const [returnLabel, returnValue] = getFundReturns(fund.fundMetaData?.returns);
        return (
          <FundItem
            fundName={fund.fundName}
            imgUrl={fund.imageUrl}
            key={fund.productId}
            minLumsumAmount={fund.minAmount}
            minSipAmount={fund.minSipAmount}
            productId={fund.productId}
            rating={fund.morningStarRating}
            returnLabel={returnLabel}
            returnValue={returnValue}
            socialApprovalLabels={fund.socialApprovalLabels}
          />
        );
      })}
    </View>
  );
}

/** A tab for each kind of funds with its three first ones, and the way to all of them. */
export function FundsByCategory({ component }: BlockProps) {
  const navigation = useNavigation();
  const [tab, setTab] = useState(0);
  const categories = component.categories?.filter((category) => category !== null) ?? [];
  const chosen = categories[tab]?.key ?? '';
  const found = useFirstFunds(categories);
  if (categories.length === 0) return null;
  return (
    <View>
      <TabPages
        fitsPage
        onTab={setTab}
        pages={categories.map(({ key }, place) => ({ title: key ?? '', content: <Funds funds={found[place]} /> }))}
        tab={tab}
      />
      <Touchable
        onPress={() => navigation.navigate(RouteNames.SEARCH_ROUTE, { autoFocus: true, preloadSearchText: chosen })}
        style={{ alignSelf: 'center', padding: DIMENS.paddingMedium }}
        trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'See All' } }}
      >
        <TextView color={Color.Primary} type={TextType.Action}>
          {`See all ${chosen} funds`}
        </TextView>
      </Touchable>
    </View>
  );
}
