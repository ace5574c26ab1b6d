import { useMemo, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { banks } from '@/names/lists';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Icon, SearchBar, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { Page } from '@/ui/widgets/Page';
import { bankWords, type ChosenBranch } from './accountRecord';
import { filterBanks } from './bankFilter';

export interface BankSearchParams {
  /** Passes the chosen branch to the form that has opened the search. */
  onBranchSelected?: (branch: ChosenBranch) => void;
  fromUserWorkflow?: boolean;
}

const TOP_BANKS = [
  { label: 'HDFC', code: 'HDFC_BANK' },
  { label: 'ICICI', code: 'ICICI_BANK' },
  { label: 'SBI', code: 'STATE_BANK_OF_INDIA' },
  { label: 'Axis', code: 'AXIS_BANK' },
];

const styles = StyleSheet.create({
  list: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding },
  search: { height: 44, marginBottom: DIMENS.largeMargin },
  top: { flexDirection: 'row', marginVertical: DIMENS.margin },
  cell: { flex: 1, alignItems: 'center', gap: DIMENS.mediumMargin, paddingVertical: DIMENS.smallPadding },
  heading: { marginTop: DIMENS.mediumMargin },
  row: {
    minHeight: DIMENS.actionableHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    paddingVertical: DIMENS.smallPadding,
    borderBottomWidth: DIMENS.borderWidth,
  },
  name: { flex: 1 },
});

/** The first step of finding a branch by name: its bank. */
export default function BankSearch() {
  const navigation = useNavigation();
  const theme = useTheme();
  const params = useParams<'BANK_SEARCH_ROUTE'>();
  const { fromUserWorkflow } = params;
  const [query, setQuery] = useState('');
  const listed = useMemo(() => filterBanks(banks, query), [query]);

  const choose = (bank: string) => {
    if (Keyboard.isVisible()) Keyboard.dismiss();
    navigation.push(RouteNames.BRACNH_SEARCH_ROUTE, { ...params, bank });
  };
  const tracking = (extraInfo: object) => ({
    eventName: EVENT_CARD_CLICKED,
    extraInfo: { ...extraInfo, fromUserWorkflow },
  });

  const head = (
    <>
      <TextView accessibilityRole="header" type={TextType.Headline4}>
        Top Banks
      </TextView>
      <View style={styles.top}>
        {TOP_BANKS.map(({ label, code }) => (
          <Touchable
            accessibilityLabel={label}
            key={code}
            onPress={() => choose(code)}
            style={styles.cell}
            trackingData={tracking({ label, fromTopBanks: true })}
          >
            <BankLogo name={bankWords(code)} path={null} />
            <TextView type={TextType.Body3}>{label}</TextView>
          </Touchable>
        ))}
      </View>
      <TextView accessibilityRole="header" style={styles.heading} type={TextType.Headline4}>
        All Banks
      </TextView>
    </>
  );
  return (
    <Page>
      <View style={[styles.list, { paddingBottom: 0 }]}>
        <SearchBar hint="Search bank" onQueryChange={setQuery} style={styles.search} />
      </View>
      <FlatList
        contentContainerStyle={styles.list}
        data={listed}
        keyboardShouldPersistTaps="handled"
        keyExtractor={(code) => code}
        ListEmptyComponent={
          <TextView color={Color.Text3} style={{ marginTop: DIMENS.margin }} type={TextType.Body}>
            No bank has this name
          </TextView>
        }
        ListHeaderComponent={head}
        renderItem={({ item: code }) => (
          <Touchable
            onPress={() => choose(code)}
            style={[styles.row, { borderBottomColor: theme[Color.Border1] }]}
            trackingData={tracking({ label: code, fromTopBank: false })}
          >
            <TextView style={styles.name} type={TextType.Body}>
              {bankWords(code)}
            </TextView>
            <Icon name="chevron-right" size={20} />
          </Touchable>
        )}
      />
    </Page>
  );
}
