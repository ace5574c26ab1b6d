import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { opener } from '@/platform/opener';
import { recordEvent } from '@/services/analytics';
import { commonConstants } from '@/services/assets';
import { mailtoLink } from '@/services/mailtoLink';
import { Header } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { HeaderLink } from '@/ui/widgets/HeaderLink';
import { Page } from '@/ui/widgets/Page';
import { PreferenceItem } from '@/ui/widgets/PreferenceItem';
import type { FaqQuestion } from './FaqItem';

export interface FaqCategoriesParams {
  categories: readonly { category: string; questions: readonly FaqQuestion[] }[];
}

/** The topics that the caller passes. */
export default function FaqCategories() {
  const navigation = useNavigation();
  const { categories } = useParams<'FAQ_CATEGORIES_ROUTE'>();
  const write = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Email Us' } });
    opener.openLink(mailtoLink({ to: commonConstants.email.support })).catch(console.debug);
  };
  return (
    <Page>
      <Header
        onBackPress={navigation.goBack}
        rightViews={<HeaderLink label="Email us" onPress={write} />}
        showBackbutton
        title="Help and support"
      />
      <ScrollView>
        {categories?.map(({ category, questions }) => (
          <PreferenceItem
            key={category}
            onPress={() => navigation.navigate(RouteNames.FAQ_ROUTE, { category, questions })}
            title={category}
          />
        ))}
      </ScrollView>
    </Page>
  );
}
