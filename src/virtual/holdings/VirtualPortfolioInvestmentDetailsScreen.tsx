import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { InvestmentType } from '@/names/schemaEnums';
import { FolioCard } from '@/portfolio/holdings/FolioCard';
import { HoldingQuote } from '@/portfolio/holdings/HoldingQuote';
import { LinkRow } from '@/portfolio/holdings/LinkRow';
import { useBuyFund } from '@/portfolio/useBuyFund';
import { Button, Divider, Header, Spinner } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { ProductInfoHeader } from './ProductInfoHeader';
import { type VirtualHolding, VirtualHoldingView } from './VirtualHoldingView';

/** The amount in rupees that "Invest More" starts with, if the holding has no invested amount. */
const DEFAULT_AMOUNT = 100;

const TITLE = 'Fund details';

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.margin },
  folio: { borderRadius: DIMENS.radius16, padding: DIMENS.paddingMedium },
  buttons: { flexDirection: 'row', gap: DIMENS.marginMedium, minHeight: DIMENS.buttonHeight },
  half: { flex: 1 },
  button: { margin: 0 },
});

const folioInfo = (holding: VirtualHolding) => ({
  folioNumber: holding.folioNumber ?? '',
  currentAmount: holding.currentAmount,
  investedAmount: holding.investedAmount,
  oneDayReturnAmount: holding.returnMap?.RETURN_ONE_DAY,
  oneDayReturnPercentage: holding.percentReturnMap?.RETURN_ONE_DAY,
  totalReturnAmount: holding.returnValue,
  totalReturnPercentage: holding.returnPercentage,
  totalUnits: holding.currentUnits,
  currentNav: holding.currentNav,
  avgBuyingNAV: holding.avgBuyingNav,
  xirr: holding.xirr,
});

function Link({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <>
      <LinkRow
        icon="transactions"
        label={label}
        onPress={onPress}
        trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: { label } }}
      />
      <Divider />
    </>
  );
}

function Links({ holding }: { holding: VirtualHolding }) {
  const { navigate } = useNavigation();
  const { folioNumber, productId } = useParams<'VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE'>();
  const { count, sipId } = holding.sipMetaData ?? {};
  const openSips = () =>
    count === 1 && sipId
      ? navigate(RouteNames.VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE, { sipId })
      : navigate(RouteNames.VIRTUAL_PORTFOLIO_SIPS_ROUTE, { folioNumber, productId });
  return (
    <View>
      <Divider />
      <Link
        label="My Transactions"
        onPress={() =>
          navigate(RouteNames.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS, {
            folioNumber,
            productId,
            folioType: 'virtual',
          })
        }
      />
      {count ? <Link label={`Manage SIP (${count})`} onPress={openSips} /> : null}
    </View>
  );
}

function Actions({ holding }: { holding: VirtualHolding }) {
  const theme = useTheme();
  const { push } = useNavigation();
  const { folioNumber, productId } = useParams<'VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE'>();
  const { isLoading, buy } = useBuyFund(String(productId));
  if (isLoading) {
    return (
      <FootBar>
        <Spinner size="large" style={styles.buttons} />
      </FootBar>
    );
  }
  return (
    <FootBar>
      <View style={styles.buttons}>
        <View style={styles.half}>
          <Button
            label="Redeem"
            mode="outlined"
            onPress={() => push(RouteNames.VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE, { folioNumber, productId })}
            style={[styles.button, { borderColor: theme[Color.Primary] }]}
          />
        </View>
        <View style={styles.half}>
          <Button
            label="Invest More"
            onPress={() => void buy(holding.investedAmount || DEFAULT_AMOUNT, InvestmentType.SIP_MF)}
            style={styles.button}
          />
        </View>
      </View>
    </FootBar>
  );
}

function HoldingPage({ holding }: { holding: VirtualHolding }) {
  const theme = useTheme();
  const { goBack } = useNavigation();
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title={TITLE} />
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <ProductInfoHeader {...holding} />
        <View style={[styles.folio, { backgroundColor: theme[Color.BG27] }]}>
          <FolioCard info={folioInfo(holding)} />
        </View>
        <Links holding={holding} />
        <HoldingQuote />
      </ScrollView>
      <Actions holding={holding} />
    </Page>
  );
}

/** A practice holding, with the buttons to redeem it and to invest more. */
export default function VirtualPortfolioInvestmentDetailsScreen() {
  const holdingKey = useParams<'VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE'>();
  return (
    <VirtualHoldingView holdingKey={holdingKey} title={TITLE}>
      {(holding) => <HoldingPage holding={holding} />}
    </VirtualHoldingView>
  );
}
