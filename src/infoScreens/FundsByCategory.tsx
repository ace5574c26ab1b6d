import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { type FundRecord, filtersOfKind, searchFunds } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { getFundReturns } from '@/services/fundUtils';
import { ALGOLIA_INDEX_MIN_SIP_ASC } from '@/services/searchIndexes';
import { LoadingView, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { FundItem } from '@/ui/widgets/FundItem';
import { TabPages } from '@/ui/widgets/TabPages';
import type { BlockProps, ContentBlock } from './types';

const SHOWN = 3;

type Category = NonNullable<NonNullable<ContentBlock['categories']>[number]>;

const firstOf = ({ fundType }: Category) =>
  searchFunds(ALGOLIA_INDEX_MIN_SIP_ASC, filtersOfKind(fundType ?? {}), { hitsPerPage: SHOWN, distinct: SHOWN });

/** The funds that were found in a category; undefined while the search is running. */
type Answer = readonly FundRecord[] | 'failed' | undefined;

/** Searches in all categories at once. `answers` are by the category's index; `search` retries one category. */
function useFirstFunds(categories: readonly Category[]) {
  const [answers, setAnswers] = useState<Readonly<Record<number, Answer>>>({});
  const search = async (category: Category, index: number) => {
    const setAnswer = (answer: Answer) => setAnswers((others) => ({ ...others, [index]: answer }));
    setAnswer(undefined);
    try {
      setAnswer(await firstOf(category));
    } catch (error) {
      console.debug(error);
      setAnswer('failed');
    }
  };
  useEffect(() => categories.forEach(search), []);
  return { answers, search };
}

function Funds({ of: funds, onRetry }: { of: Answer; onRetry: () => void }) {
  if (funds === 'failed') return <ErrorLoading onReload={onRetry} />;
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

function Categories({ categories }: { categories: readonly Category[] }) {
  const navigation = useNavigation();
  const [tab, setTab] = useState(0);
  const chosen = categories[tab]?.key ?? '';
  const { answers, search } = useFirstFunds(categories);
  return (
    <View>
      <TabPages
        fitsPage
        onTab={setTab}
        pages={categories.map((category, index) => ({
          title: category.key ?? '',
          content: <Funds of={answers[index]} onRetry={() => void search(category, index)} />,
        }))}
        tab={tab}
      />
      <Touchable
        onPress={() => navigation.push(RouteNames.SEARCH_ROUTE, { autoFocus: true, preloadSearchText: chosen })}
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

/** A tab for each category with its first three funds, and a link to all funds of the category. */
export function FundsByCategory({ component }: BlockProps) {
  // The key is the title of the tab.
  const categories = component.categories?.flatMap((category) => (category?.key ? category : [])) ?? [];
  if (categories.length === 0) return null;
  // The key starts the search again if a refetched page names other categories.
  return <Categories categories={categories} key={JSON.stringify(categories)} />;
}
