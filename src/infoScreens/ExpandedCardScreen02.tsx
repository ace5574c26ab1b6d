import { StyleSheet, View } from 'react-native';
import { useParams } from '@/app/navigation/useNavigation';
import { PackCard } from '@/funds/packs/PackCard';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { DynamicCard } from './DynamicCard';
import { DynamicLinearLayout } from './DynamicLinearLayout';
import { useGetExpandedCardsScreenQuery } from './documents.generated';
import { FundCard } from './FundCard';
import type { InfoCard } from './types';

const styles = StyleSheet.create({ padded: { padding: DIMENS.margin } });

function CardView({ card }: { card: InfoCard }) {
  const { type, title, packId, productId } = card;
  switch (type) {
    case 'card':
      return <DynamicCard card={card} />;
    case 'linearLayout':
      return <DynamicLinearLayout cardData={card} />;
    case 'pack':
      return packId ? (
        <View style={styles.padded}>
          <PackCard id={String(packId)} title={title ?? undefined} />
        </View>
      ) : null;
    case 'fund':
      return productId ? (
        <View style={styles.padded}>
          <FundCard id={String(productId)} title={title} />
        </View>
      ) : null;
    default:
      return null;
  }
}

/** A page whose whole content the server describes. */
export default function ExpandedCardScreen02() {
  const { screenName } = useParams<'EXPANDED_CARD_ROUTE_02'>();
  const query = useGetExpandedCardsScreenQuery({
    variables: { screenName: screenName ?? '' },
    fetchPolicy: 'cache-and-network',
  });
  return (
    <Page>
      <QueryView
        failure="page"
        missing="This page is not there any more."
        pick={({ expandedCardScreen }) => expandedCardScreen?.data?.cards}
        query={query}
      >
        {(cards) => (
          <ScrollView showsVerticalScrollIndicator={false}>
            {cards.map(
              // biome-ignore lint/suspicious/noArrayIndexKey: cards have no id
              (card, index) => card && <CardView card={card} key={index} />,
            )}
          </ScrollView>
        )}
      </QueryView>
    </Page>
  );
}
