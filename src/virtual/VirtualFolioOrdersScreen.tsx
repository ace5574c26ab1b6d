import { FlatList, StyleSheet, View } from 'react-native';
import { useGetAllVirtualOrdersQuery } from '@/api/documents/virtual.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Header } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { VirtualFolioOrderItem } from './VirtualFolioOrderItem';

const styles = StyleSheet.create({ list: { padding: DIMENS.margin, gap: DIMENS.marginMedium } });

/** Every order of the practice portfolio, the newest first. */
export default function VirtualFolioOrdersScreen() {
  const { goBack, navigate } = useNavigation();
  const query = useGetAllVirtualOrdersQuery({ fetchPolicy: 'cache-and-network' });
  const header = <Header elevated={false} onBackPress={goBack} showBackbutton title="My Transactions" />;
  return (
    <QueryView
      failure={(retry) => <GenericErrorPage onBackPressed={goBack} onReload={retry} />}
      pick={({ allVirtualOrders }) => allVirtualOrders}
      // If the refetch fails, an error is shown instead of the cached list, which may lack the last order.
      query={query.error ? { ...query, data: undefined } : query}
      waiting={
        <Page>
          {header}
          <View style={styles.list}>
            {[0, 1, 2, 3].map((place) => (
              <ItemPlaceholder facts={2} factsHeight={59} key={place} />
            ))}
          </View>
        </Page>
      }
    >
      {(orders) => (
        <Page>
          {header}
          {orders.length === 0 ? (
            <EmptyState
              action={{
                label: 'Invest Now',
                onPress: () => navigate(RouteNames.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE),
              }}
              drawing="no-orders"
              title="Your orders will show up here"
            />
          ) : (
            <FlatList
              contentContainerStyle={styles.list}
              data={orders}
              keyExtractor={({ orderId }) => orderId}
              renderItem={({ item }) => <VirtualFolioOrderItem data={item} />}
              showsVerticalScrollIndicator={false}
            />
          )}
        </Page>
      )}
    </QueryView>
  );
}
