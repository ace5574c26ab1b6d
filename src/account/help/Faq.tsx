import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useGetFaqByCategoryQuery } from '@/api/documents/faq.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { opener } from '@/platform/opener';
import { recordEvent } from '@/services/analytics';
import { Header, Loader } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { HeaderLink } from '@/ui/widgets/HeaderLink';
import { Page } from '@/ui/widgets/Page';
import { FAQItem, type FaqQuestion } from './FaqItem';
import { HelpfulBar } from './HelpfulBar';

export interface FaqRouteParams {
  category?: string;
  questions?: readonly FaqQuestion[];
  /** Loads the questions from the server by the two ids below, instead of using `questions`. */
  shouldFetchQuestions?: boolean;
  categoryId?: string;
  sectionId?: string;
  /** Opened by "Contact Us", instead of the page with our e-mail addresses. */
  supportURL?: string;
}

const styles = StyleSheet.create({ page: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.largeMargin } });

/** The questions of one topic. */
export default function FAQ() {
  const navigation = useNavigation();
  const params = useParams<'FAQ_ROUTE'>();
  const { category = '', questions = [], shouldFetchQuestions, categoryId = '', sectionId = '', supportURL } = params;
  const shouldFetch = Boolean(shouldFetchQuestions && categoryId && sectionId);
  const { data, loading, error, refetch } = useGetFaqByCategoryQuery({
    variables: { categoryId, sectionId },
    fetchPolicy: 'cache-and-network',
    skip: !shouldFetch,
  });
  const shown = data?.faqByCategory?.questions ?? questions;
  const [hasRead, setRead] = useState(false);

  const contact = (isRecorded: boolean) => {
    if (isRecorded)
      recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Contact Us', header: category } });
    if (supportURL) opener.openLink(supportURL).catch(console.debug);
    else navigation.navigate(RouteNames.EMAIL_US_ROUTE);
  };
  const header = (
    <Header
      elevated={false}
      onBackPress={navigation.goBack}
      rightViews={<HeaderLink label="Contact Us" onPress={() => contact(true)} />}
      showBackbutton
      title={category}
    />
  );
  if (loading && !data) return <Loader header={header} />;
  return (
    <Page>
      {header}
      <ScrollView contentContainerStyle={styles.page}>
        {error && shown.length === 0 ? <ErrorLoading onReload={() => refetch().catch(console.debug)} /> : null}
        {shown.map((entry) => (
          <FAQItem
            answer={entry.answer}
            category={category}
            key={entry.question}
            onToggle={() => setRead(true)}
            question={entry.question}
          />
        ))}
      </ScrollView>
      {hasRead ? <HelpfulBar category={category} onContact={() => contact(false)} /> : null}
    </Page>
  );
}
