import { useState } from 'react';
import { View } from 'react-native';
import { useGetFundTransactionsQuery } from '@/api/documents/transactions.generated';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Button, Header } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { useDistinctFolio } from '../../useDistinctFolio';
import { ALLOWED_INSTANT_REDEMPTION_ID } from '../holdingSteps';
import { FundOptions } from './FundOptions';
import { getMoneyFacts, HoldingSummary, type InvestmentDetailsItem } from './HoldingSummary';
import { MenuButton } from './MenuButton';
import { PastTransactionsList } from './PastTransactionsList';

export interface DashboardInvestmentDetailsParams {
  fundName: string;
  item: InvestmentDetailsItem;
}

/**
 * A holding with its transactions. The previous screen passes its data. Nothing in the app opens this screen any more.
 */
export default function InvestmentDetails() {
  const navigation = useNavigation();
  const { fundName, item } = useParams<'DASHBOARD_INVESTMENT_DETAILS_ROUTE'>();
  const { productId, folioNumber, title, tags, imageUrl } = item;
  const query = useGetFundTransactionsQuery({
    variables: { folioNumber, productId },
    fetchPolicy: 'cache-and-network',
  });
  const folio = useDistinctFolio(item);
  const [isMenuOpen, setMenuOpen] = useState(false);

  const openFund = () => navigateToFundPage(navigation, productId, fundName);
  const holdingToRedeem = { investmentTransaction: item.transaction, cardProps: { title, tags, imageUrl } };
  const options = [
    {
      title: 'Redeem',
      subTitle: 'Redeem your investment in this fund',
      image: 'rupee',
      onPress: () => navigation.navigate(RouteNames.REDEMPTION_ESTIMATE, holdingToRedeem),
    },
    {
      title: 'Instant Redeem',
      subTitle: 'Instantly Redeem your investment in this fund',
      image: 'lightening',
      onPress: () => navigation.navigate(RouteNames.INSTANT_REDEMPTION, holdingToRedeem),
    },
  ];
  return (
    <Page forceInset={{ top: 'never' }}>
      <AppStatusBar isAccent />
      <Header
        elevated={false}
        isAccent
        onBackPress={navigation.goBack}
        rightViews={<MenuButton onPress={() => setMenuOpen(true)} />}
        showBackbutton
        title="Investment Details"
      />
      <HoldingSummary
        facts={getMoneyFacts(item)}
        folio={folio}
        imageUrl={imageUrl}
        onCardClick={openFund}
        tags={tags}
        title={title}
      />
      <View style={{ flex: 1 }}>
        <QueryView pick={(data) => data.getFundTransactions} query={query}>
          {(past) => <PastTransactionsList pastData={past} />}
        </QueryView>
      </View>
      <FootBar>
        <Button
          label="Invest more"
          onPress={openFund}
          style={{ margin: 0 }}
          trackingData={{ extraInfo: { label: 'Invest More', fundName: title } }}
        />
      </FootBar>
      <FundOptions
        fundOptions={ALLOWED_INSTANT_REDEMPTION_ID.includes(productId) ? options : options.slice(0, 1)}
        onCloseClick={() => setMenuOpen(false)}
        open={isMenuOpen}
      />
    </Page>
  );
}
