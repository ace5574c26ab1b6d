import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { Header } from '@/ui/kit';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetStoryCardsScreenQuery } from './documents.generated';
import { FeedSections } from './feed/FeedSections';
import { createSectionTracker } from './feed/sectionTracker';

/** A feed of ideas for investing. */
export default function StoryCardsScreen() {
  const theme = useTheme();
  const navigation = useNavigation();
  const query = useGetStoryCardsScreenQuery({ fetchPolicy: 'network-only' });
  const [tracker] = useState(() => createSectionTracker({ countsAtLayout: true }));
  return (
    <Page>
      <Header elevated={false} onBackPress={() => navigation.pop()} showBackbutton title="Explore investemnt plans" />
      <QueryView failure="page" pick={({ storyCardsScreen }) => storyCardsScreen?.data?.homeCards} query={query}>
        {(sections) => (
          <FeedSections
            contentContainerStyle={{ paddingTop: 16, backgroundColor: theme[Color.BG] }}
            sections={sections}
            tracker={tracker}
          />
        )}
      </QueryView>
    </Page>
  );
}
