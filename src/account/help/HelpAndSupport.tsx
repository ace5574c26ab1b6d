import { useEffect, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { type GetFaqQuery, useGetFaqQuery } from '@/api/documents/faq.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { EVENT_FOCUS_CHANGED, EVENT_ICON_CLICKED, EVENT_SCREEN_DETAILS, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { recordEvent } from '@/services/analytics';
import { searchIndex } from '@/services/search';
import { ALGOLIA_FAQ_INDEX } from '@/services/searchIndexes';
import { Divider, Header } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { SlowNote } from '@/ui/kit/SlowNote';
import { DIMENS } from '@/ui/theme/dimens';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { HeaderLink } from '@/ui/widgets/HeaderLink';
import { Page } from '@/ui/widgets/Page';
import { PreferenceItem } from '@/ui/widgets/PreferenceItem';
import { QueryView } from '@/ui/widgets/QueryView';
import { SearchBar02 } from '@/ui/widgets/SearchBar02';
import { TabPages } from '@/ui/widgets/TabPages';
import { FAQItem, type FaqQuestion } from './FaqItem';

export interface HelpAndSupportParams {
  /** "tax" opens the tab about tax filing. */
  initialTab?: string;
  /** Passed by the pages of the tax return. This screen doesn't use it. */
  ignoreBackAlert?: boolean;
}

const HEADER = 'FAQ Topics';
const TABS = [
  { title: 'Mutual Funds', section: 'Mutual fund investments' },
  { title: 'Tax Filing', section: 'Income tax filing' },
];

const styles = StyleSheet.create({
  search: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.mediumMargin },
  line: { marginHorizontal: DIMENS.margin },
  results: { paddingHorizontal: DIMENS.margin },
});

function Topics({ faq, section }: { faq: GetFaqQuery['faq']; section: string }) {
  const navigation = useNavigation();
  return (
    <ScrollView>
      {faq
        .filter((entry) => entry.section === section)
        .flatMap(({ categories }) => categories)
        .map(({ category, questions }) => (
          <View key={category}>
            <PreferenceItem
              onPress={() => navigation.navigate(RouteNames.FAQ_ROUTE, { category, questions })}
              section={section}
              title={category}
            />
            <Divider style={styles.line} />
          </View>
        ))}
    </ScrollView>
  );
}

/** Frequently asked questions, by topic and with a search. */
export default function HelpAndSupport() {
  const navigation = useNavigation();
  const { initialTab } = useParams<'HELP_AND_SUPPORT_ROUTE'>();
  const [tab, setTab] = useState(initialTab === 'tax' ? 1 : 0);
  const [query, setQuery] = useState('');
  const questions = useGetFaqQuery({ fetchPolicy: 'cache-and-network' });
  const found = useLatestResponse(
    async (text: string) => (await searchIndex<FaqQuestion>(ALGOLIA_FAQ_INDEX).search(text)).hits,
  );
  useEffect(() => recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo: { header: HEADER } }), []);

  const search = (text: string) => {
    setQuery(text);
    // After a failed search, the results of an older query would be shown again until the response.
    if (!text || found.failed) found.clear();
    if (text) void found.load(text);
  };
  const contact = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Contact Us', header: HEADER } });
    navigation.navigate(RouteNames.EMAIL_US_ROUTE);
  };
  const clear = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'search' } });
    search('');
    Keyboard.dismiss();
  };
  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={navigation.goBack}
        rightViews={<HeaderLink label="Contact Us" onPress={contact} />}
        showBackbutton
        title="FAQ topics"
      />
      <View style={styles.search}>
        <SearchBar02
          border={0}
          enableDebounce
          hint="Search for FAQs"
          icon="search"
          onBackPressed={clear}
          onFocus={() => recordEvent({ eventName: EVENT_FOCUS_CHANGED, extraInfo: { label: 'Search Screen' } })}
          onQueryChange={search}
          query={query}
        />
      </View>
      {found.loading ? <SlowNote /> : null}
      {found.failed ? (
        <ErrorLoading onReload={() => search(query)} />
      ) : found.data ? (
        <FlatList
          contentContainerStyle={styles.results}
          data={found.data}
          keyboardShouldPersistTaps="handled"
          keyExtractor={({ question }) => question}
          ListEmptyComponent={<EmptyState drawing="no-hits" title="No question matches" />}
          renderItem={({ item }) => <FAQItem answer={item.answer} question={item.question} />}
        />
      ) : (
        <QueryView failure="page" pick={({ faq }) => faq} query={questions}>
          {(faq) => (
            <TabPages
              header={HEADER}
              onTab={setTab}
              pages={TABS.map(({ title, section }) => ({ title, content: <Topics faq={faq} section={section} /> }))}
              tab={tab}
            />
          )}
        </QueryView>
      )}
    </Page>
  );
}
