import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useGetDashboardLandingPageQuery } from '@/api/documents/dashboard.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Header } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { getPortfolioAnalysis } from '../DashboardTabUtils';
import { DistributionCard } from './DistributionCard';
import { getAnalysisPages, getPageHeight } from './portfolioAnalysis';

const styles = StyleSheet.create({
  cards: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.mediumMargin },
  card: { marginBottom: DIMENS.margin40 },
});

/** All distributions of the portfolio, one below the other. What the dashboard has already loaded is shown at once. */
export default function DashboardTabPortfolioAnalysisInfoScreen() {
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const query = useGetDashboardLandingPageQuery({ fetchPolicy: 'cache-and-network' });
  return (
    <Page>
      <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Portfolio Analysis" />
      <QueryView failure="page" pick={(data) => data.getDashboardLandingPage} query={query}>
        {(landing) => {
          const pages = getAnalysisPages(getPortfolioAnalysis(landing));
          const hasImportedFunds = landing.investmentTransactionsV2Response?.includeImports ?? false;
          if (pages.length === 0) {
            return (
              <EmptyState
                action={{
                  label: 'Invest now',
                  onPress: () => navigation.navigate(RouteNames.TOP_PERFORMING_FUNDS_SCREEN),
                }}
                drawing="no-holdings"
                text="Once you hold a fund, you see here how your money is spread."
                title="Nothing to analyse yet"
              />
            );
          }
          return (
            <ScrollView contentContainerStyle={styles.cards} showsVerticalScrollIndicator={false}>
              {pages.map((page) => (
                <View key={page.type} style={[styles.card, { minHeight: getPageHeight(width) }]}>
                  <DistributionCard hasImportedFunds={hasImportedFunds} page={page} />
                </View>
              ))}
            </ScrollView>
          );
        }}
      </QueryView>
    </Page>
  );
}
