import { FlatList, StyleSheet } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { distinctFolio } from '@/services/folios';
import { DIMENS } from '@/ui/theme/dimens';
import { hasKey, type VirtualHoldingKey } from './VirtualHoldingView';
import { VirtualSipCard } from './VirtualSipCard';
import { type VirtualSip, VirtualSipsView } from './VirtualSipsView';

const styles = StyleSheet.create({
  list: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.marginMedium },
});

/** The SIPs of a holding. If its fund was merged into another one, all SIPs of its folio. */
function sipsFor(holdingKey: VirtualHoldingKey, sips: readonly VirtualSip[]): VirtualSip[] {
  const sipsOfHolding = sips.filter(hasKey(holdingKey));
  return sipsOfHolding.length > 0
    ? sipsOfHolding
    : sips.filter(({ folioNumber }) => folioNumber === holdingKey.folioNumber);
}

/** The practice SIPs of one holding. */
export default function VirtualPortfolioSipsScreen() {
  const { navigate } = useNavigation();
  const holdingKey = useParams<'VIRTUAL_PORTFOLIO_SIPS_ROUTE'>();
  const open = (sipId: string) => navigate(RouteNames.VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE, { sipId });
  return (
    <VirtualSipsView title="My SIPs">
      {(sips) => (
        <FlatList
          contentContainerStyle={styles.list}
          data={sipsFor(holdingKey, sips)}
          keyExtractor={({ sipId }, index) => sipId ?? `sip_${index}`}
          renderItem={({ item }) => (
            <VirtualSipCard folio={distinctFolio(item, sips)} onCardPress={open} sipInfo={item} />
          )}
          showsVerticalScrollIndicator={false}
        />
      )}
    </VirtualSipsView>
  );
}
