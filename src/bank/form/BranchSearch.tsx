import { useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { algoliaIFSCIndex, type BankBranch } from '@/services/search';
import { BANK_ATTRIBUTES } from '@/services/searchIndexes';
import { Icon, SearchBar, TextView, Touchable } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { bankWords } from './accountRecord';
import type { BankSearchParams } from './BankSearch';
import { branchesOf } from './bankFilter';

export interface BranchSearchParams extends BankSearchParams {
  /** The code of the bank that was chosen. */
  bank?: string;
}

const { toPascalCase } = NumberFormatUtils;

const styles = StyleSheet.create({
  head: { paddingHorizontal: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.marginMedium },
  bank: {
    minHeight: DIMENS.actionableHeight,
    justifyContent: 'center',
    paddingHorizontal: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  search: { height: 44 },
  title: { marginTop: DIMENS.marginMedium },
  list: { padding: DIMENS.padding, paddingTop: DIMENS.paddingMedium, gap: DIMENS.mediumMargin },
  said: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    padding: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  texts: { flex: 1, gap: DIMENS.smallMargin },
});

/** Shown instead of results. An error is also shown above the results of an earlier search. */
const MESSAGES = {
  new: '',
  searching: 'Searching …',
  found: 'No branch found. Try another name or a part of its address.',
  failed: 'We could not search the branches.',
};

function useBranches(bank: string) {
  const [query, setQuery] = useState('');
  const { data, loading, failed, load, clear } = useLatestResponse(async (text: string) => {
    const { hits } = await algoliaIFSCIndex.search(text, {
      restrictSearchableAttributes: ['BRANCH', 'ADDRESS'],
      attributesToHighlight: [],
      facetFilters: [`BANK:${bankWords(bank)}`],
      attributesToRetrieve: [...BANK_ATTRIBUTES],
    });
    return branchesOf(bank, hits);
  });
  const search = (text: string) => {
    setQuery(text);
    if (text) void load(text);
    // The last results are kept.
    else if (!data) clear();
  };
  const answer = loading ? 'searching' : failed ? 'failed' : 'found';
  const state: keyof typeof MESSAGES = query ? answer : 'new';
  return { branches: data ?? [], state, search, retry: () => void load(query) };
}

/** The second step of finding a branch by name. The form that has opened the search gets the result. */
export default function BranchSearch() {
  const navigation = useNavigation();
  const theme = useTheme();
  const { bank = '', fromUserWorkflow, onBranchSelected } = useParams<'BRACNH_SEARCH_ROUTE'>();
  const { branches, state, search, retry } = useBranches(bank);

  const choose = ({ BRANCH, IFSC, CITY }: BankBranch) => {
    // A second tap while the screen is closing would close the form, too.
    if (!navigation.isFocused()) return;
    onBranchSelected?.({ bank, branch: BRANCH, ifsc: IFSC, city: CITY });
    if (Keyboard.isVisible()) Keyboard.dismiss();
    navigation.pop(2);
  };

  return (
    <Page>
      <View style={styles.head}>
        <View style={[styles.bank, { borderColor: theme[Color.Border1] }]}>
          <TextView type={TextType.Body}>{bankWords(bank)}</TextView>
        </View>
        <SearchBar hint="Search branch" onQueryChange={search} style={styles.search} />
        <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
          Search Results
        </TextView>
      </View>
      <FlatList
        contentContainerStyle={styles.list}
        data={branches}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ IFSC }) => IFSC}
        ListHeaderComponent={
          branches.length === 0 || state === 'failed' ? (
            <LiveRegion style={styles.said}>
              <TextView color={Color.Text3} type={TextType.Body}>
                {MESSAGES[state]}
              </TextView>
              {state === 'failed' ? (
                <TextView accessibilityRole="button" color={Color.Primary} onPress={retry} type={TextType.Action}>
                  Try again
                </TextView>
              ) : null}
            </LiveRegion>
          ) : null
        }
        renderItem={({ item }) => (
          <Touchable
            onPress={() => choose(item)}
            style={[styles.card, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }]}
            trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: { label: item.BRANCH, fromUserWorkflow } }}
          >
            <View style={styles.texts}>
              <TextView type={TextType.Action}>{toPascalCase(item.BRANCH)}</TextView>
              <TextView type={TextType.Body3}>
                {`${item.IFSC} | ${toPascalCase(item.DISTRICT)}, ${toPascalCase(item.STATE)}`}
              </TextView>
              <TextView color={Color.Text3} type={TextType.Body3}>
                {toPascalCase(item.ADDRESS)}
              </TextView>
            </View>
            <Icon name="chevron-right" size={20} />
          </Touchable>
        )}
      />
    </Page>
  );
}
