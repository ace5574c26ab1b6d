import { useMemo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useToday } from '@/app/navigation/useToday';
import { useGetOrderHistoryQuery } from '@/invest/documents.generated';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { usePendingActions } from '@/portfolio/usePendingActions';
import { Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { Page } from '@/ui/widgets/Page';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { OngoingOrderCard } from './OngoingOrderCard';
import { getLookalikes, getOrderHistoryData, groupOrders, type OrderListItem } from './orderList';
import { SetupMandateCard } from './SetupMandateCard';

const styles = StyleSheet.create({
  orders: { flex: 1 },
  list: { paddingBottom: DIMENS.margin },
  title: { paddingHorizontal: DIMENS.padding, paddingVertical: DIMENS.mediumPadding },
  waitingTitle: { width: 128, marginVertical: 6 },
  card: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.marginMedium },
  band: { height: 8, marginVertical: DIMENS.mediumMargin },
});

interface ProcessingOrdersProps {
  processingOrders: readonly OrderListItem[];
  onTopFundClick: () => void;
}

function ProcessingOrders({ processingOrders, onTopFundClick }: ProcessingOrdersProps) {
  const theme = useTheme();
  const { isPending } = usePendingActions();
  const groups = groupOrders(processingOrders, useToday().getTime());
  const lookalikes = useMemo(() => getLookalikes(processingOrders), [processingOrders]);
  const isKycPending = isPending('KYC');
  if (groups.length === 0) {
    return (
      <EmptyState
        action={{ label: 'Invest Now', onPress: onTopFundClick }}
        drawing="no-orders"
        title="Your orders will show up here"
      />
    );
  }
  return (
    <View style={styles.orders}>
      {isPending('MANDATE_DIRECT') ? <SetupMandateCard /> : null}
      <SectionList
        contentContainerStyle={styles.list}
        extraData={isKycPending}
        keyExtractor={({ externalId }) => externalId}
        renderItem={({ item }) => (
          <View style={styles.card}>
            <OngoingOrderCard hasLookalike={lookalikes.has(item.externalId)} isKycPending={isKycPending} order={item} />
          </View>
        )}
        renderSectionHeader={({ section }) => (
          <>
            {section === groups[0] ? null : <View style={[styles.band, { backgroundColor: theme[Color.Border1] }]} />}
            <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
              {section.title}
            </TextView>
          </>
        )}
        sections={groups}
        showsVerticalScrollIndicator={false}
        stickySectionHeadersEnabled={false}
      />
    </View>
  );
}

const Waiting = () => (
  <>
    <View style={styles.title}>
      <Placeholder style={styles.waitingTitle} />
    </View>
    {[0, 1, 2, 3].map((place) => (
      <ItemPlaceholder facts={2} factsHeight={59} key={place} style={styles.card} />
    ))}
  </>
);

/** All orders of the user, grouped by status. */
export default function PortfolioDashboardMyOrdersScreen() {
  const { goBack, navigate } = useNavigation();
  const query = useGetOrderHistoryQuery({ fetchPolicy: 'cache-and-network' });
  const orders = useMemo(() => query.data && getOrderHistoryData(query.data), [query.data]);
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="My Orders" />
      <QueryView failure="page" query={{ ...query, data: orders }} waiting={<Waiting />}>
        {(list) => (
          <ProcessingOrders
            onTopFundClick={() => navigate(RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE)}
            processingOrders={list}
          />
        )}
      </QueryView>
    </Page>
  );
}
