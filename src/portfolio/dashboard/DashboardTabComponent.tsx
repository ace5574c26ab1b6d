import { memo, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { QuoteCard } from '@/ui/widgets/QuoteCard';
import { DashboardTabPortfolioAnalysisInfoComponent } from './analysis/DashboardTabPortfolioAnalysisInfoComponent';
import { DashboardDividendHistoryCard } from './DashboardDividendHistoryCard';
import { DashboardTabEmptyStateComponent } from './DashboardTabEmptyStateComponent';
import { DashboardTabPortfolioGraphInfoComponent } from './DashboardTabPortfolioGraphInfoComponent';
import { DashboardTabPortfolioInvesmentCardCta } from './DashboardTabPortfolioInvesmentCardCta';
import { DashboardTabPortfolioInvestmentInfoComponent } from './DashboardTabPortfolioInvestmentInfoComponent';
import { DashboardTabTilesInfoComponent } from './DashboardTabTilesInfoComponent';
import { type DashboardRow, DashboardTabUtils, type Landing } from './DashboardTabUtils';

interface DashboardTabComponentProps {
  landing: Landing;
  /** Highlights the investments: another screen has sent the user here to find them. */
  shouldHighlight: boolean;
}

const styles = StyleSheet.create({ list: { paddingTop: DIMENS.margin, gap: DIMENS.marginMedium } });

/** The user's funds: their value, and links to everything about them. */
export const DashboardTabComponent = memo(function DashboardTabComponent(props: DashboardTabComponentProps) {
  const { landing, shouldHighlight } = props;
  const { navigate } = useNavigation();
  const [isReading, setReading] = useState(false);
  const rows = useMemo(() => DashboardTabUtils.getFlatListData(landing), [landing]);
  const hasImportedFunds = landing.investmentTransactionsV2Response?.includeImports ?? false;

  const draw = ({ viewType, data }: DashboardRow) => {
    switch (viewType) {
      case 'PORTFOLIO_INVESTMENT_INFO':
        return <DashboardTabPortfolioInvestmentInfoComponent investmentInfo={data} key={viewType} />;
      case 'PORTFOLIO_INVESTMENT_CTA_CARD':
        return (
          <DashboardTabPortfolioInvesmentCardCta
            investmentInfo={data}
            key={viewType}
            onMyInvestmentsClick={() =>
              navigate(RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS, { isVirtualInvestment: 0 })
            }
            shouldHighlight={shouldHighlight}
          />
        );
      case 'PORTFOLIO_GRAPH_INFO':
        return (
          <DashboardTabPortfolioGraphInfoComponent key={viewType} onDraggingOnGraph={setReading} performance={data} />
        );
      case 'DIVIDEND_HISTORY_CARD':
        return (
          <DashboardDividendHistoryCard
            key={viewType}
            onCardPress={() => navigate(RouteNames.DIVIDEND_INVESTMENTS_SCREEN)}
            totalDivididendAmount={data.total}
          />
        );
      case 'EMPTY_STATE':
        return (
          <DashboardTabEmptyStateComponent
            key={viewType}
            onInvestNowButtonPress={() => navigate(RouteNames.TOP_PERFORMING_FUNDS_SCREEN)}
          />
        );
      case 'PORTFOLIO_TILES_INFO':
        return (
          <DashboardTabTilesInfoComponent
            key={viewType}
            onMyOrderssButtonPress={() => navigate(RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS)}
            onMyReportsPress={() => navigate(RouteNames.REPORTS_SCREEN)}
            onMySipsButtonPress={(route) => navigate(route)}
            onStartPackPress={() => navigate(RouteNames.PACKS_LIST_ROUTE)}
            tilesInfo={data}
          />
        );
      case 'PORTFOLIO_ANALISYS_INFO':
        return (
          <DashboardTabPortfolioAnalysisInfoComponent
            hasImportedFunds={hasImportedFunds}
            key={viewType}
            onViewAllPress={() => navigate(RouteNames.PORTFOLIO_DASHBOARD_ANALYSIS)}
            portfolioAnalysis={data}
          />
        );
      case 'RANDOM_QUOTE':
        return <QuoteCard author={data.author} key={viewType} text={data.text} type={data.type ?? data.quoteType} />;
    }
  };
  return (
    <ScrollView contentContainerStyle={styles.list} scrollEnabled={!isReading} showsVerticalScrollIndicator={false}>
      {rows.map(draw)}
    </ScrollView>
  );
});
