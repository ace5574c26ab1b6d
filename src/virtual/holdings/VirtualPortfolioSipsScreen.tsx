import { FlatList, StyleSheet } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { distinctFolio } from '@/services/folios';
import { DIMENS } from '@/ui/theme/dimens';
import { isAt, type VirtualHoldingPlace } from './VirtualHoldingView';
import { VirtualSipCard } from './VirtualSipCard';
import { type VirtualSip, VirtualSipsView } from './VirtualSipsView';

const styles = StyleSheet.create({
  list: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.marginMedium },
});

/** Another fund may have taken over the one that was asked for: then the folio tells. */
function sipsAt(place: VirtualHoldingPlace, sips: readonly VirtualSip[]): VirtualSip[] {
  const there = sips.filter(isAt(place));
  return there.length > 0 ? there : sips.filter(({ folioNumber }) => folioNumber === place.folioNumber);
}

/** The practice SIPs of one holding. */
export default function VirtualPortfolioSipsScreen() {
  const { navigate } = useNavigation();
  const place = useParams<'VIRTUAL_PORTFOLIO_SIPS_ROUTE'>();
  const open = (sipId: string) => navigate(RouteNames.VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE, { sipId });
  return (
    <VirtualSipsView title="My SIPs">
      {(sips) => (
        <FlatList
          contentContainerStyle={styles.list}
          data={sipsAt(place, sips)}
          keyExtractor={({ sipId }) => sipId}
          renderItem={({ item }) => (
            <VirtualSipCard folio={distinctFolio(item, sips)} onCardPress={open} sipInfo={item} />
          )}
          showsVerticalScrollIndicator={false}
        />
      )}
    </VirtualSipsView>
  );
}
