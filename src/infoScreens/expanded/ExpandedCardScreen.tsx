import { StyleSheet, View } from 'react-native';
import { useParams } from '@/app/navigation/useNavigation';
import { CardBackground } from '@/home/cards/CardBackground';
import { CardC4 } from '@/home/cards/CardC4';
import { CardText } from '@/home/cards/CardText';
import type { FeedCard, StyledText } from '@/home/feed/types';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { FoundFunds } from './FoundFunds';
import { PackWithFunds } from './PackWithFunds';

type Words = Pick<StyledText, 'text' | 'color' | 'opacity'>;

export interface ExpandedCardParams {
  data?: {
    backgroundImageURL?: string | null;
    title?: Words | null;
    subTitle?: Words | null;
    description?: Words | null;
    /** funds_list, packs_list, or neither. */
    type?: string | null;
    packTitle?: { text?: string | null } | null;
    /** The search text for the funds, or the ids of the packs. */
    filter?: readonly string[] | null;
  };
  /** All cards of the set to which the card belongs. */
  infoCards?: readonly FeedCard[];
  currentCardId?: FeedCard['id'];
}

const styles = StyleSheet.create({
  picture: { height: 460, overflow: 'hidden', padding: DIMENS.padding, paddingTop: DIMENS.padding40 },
  text: { textAlign: 'justify' },
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  other: { marginVertical: DIMENS.margin20 },
});

function List({ of: { type, packTitle, filter } }: { of: NonNullable<ExpandedCardParams['data']> }) {
  const title = packTitle?.text ?? '';
  if (type === 'funds_list') return <FoundFunds text={filter?.[0] ?? ''} title={title} />;
  if (type !== 'packs_list') return null;
  return (
    <>
      <TextView accessibilityRole="header" color={Color.Primary} type={TextType.H2}>
        {title}
      </TextView>
      {filter?.map((id) => (
        <PackWithFunds id={id} key={id} />
      ))}
    </>
  );
}

/** One card of a set with all its content, and the other cards below. */
export default function ExpandedCardScreen() {
  const { data = {}, infoCards = [], currentCardId } = useParams<'EXPANDED_CARD_ROUTE'>();
  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false}>
        <View style={styles.picture}>
          <CardBackground url={data.backgroundImageURL} />
          <CardText isOnPicture of={data.subTitle} type={TextType.H3} />
          <CardText isOnPicture of={data.title} type={TextType.Title3} />
        </View>
        <View style={styles.content}>
          <CardText isOnPicture of={data.description} style={styles.text} type={TextType.Body2} />
          <List of={data} />
        </View>
        {infoCards
          .filter(({ id }) => id !== currentCardId)
          .map((card) => (
            <View key={card.id} style={styles.other}>
              <CardC4 cardData={card} scrollable={false} />
            </View>
          ))}
      </ScrollView>
    </Page>
  );
}
