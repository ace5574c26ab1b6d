import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { Divider } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { getFundTags, type Holding } from '../fundTags';
import { MergerNoticeCard, MergerNoticeSheet } from '../MergerNotice';
import { AdvancedDetails } from './AdvancedDetails';
import { FolioCard } from './FolioCard';
import { HoldingHeader } from './HoldingHeader';
import { HoldingQuote } from './HoldingQuote';
import { folioOf, productIdOf, sipsDestination } from './holdingSteps';
import { LinkRow } from './LinkRow';
import { SimilarFunds } from './SimilarFunds';
import { useFolioDetails } from './useFolioDetails';
import { useInvestMore } from './useInvestMore';
import { useLockinStatement } from './useLockinStatement';

interface HoldingPageProps {
  holding: Holding;
  isShown: boolean;
  userInvestedIsinCodes: readonly string[];
  /** Missing if there is no holding on that side. */
  onLeft?: () => void;
  onRight?: () => void;
}

/** Shared with the placeholder of the page. */
export const HOLDING_STYLES = StyleSheet.create({
  padded: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.margin },
});

const folioInfo = (holding: Holding) => ({
  folioNumber: folioOf(holding),
  isImported: holding.includeImports ?? false,
  currentAmount: holding.currentAmount,
  investedAmount: holding.investedAmount,
  oneDayReturnAmount: holding.returnMap?.RETURN_ONE_DAY,
  oneDayReturnPercentage: holding.percentReturnMap?.RETURN_ONE_DAY,
  totalReturnAmount: holding.returnValue,
  totalReturnPercentage: holding.returnPercentage,
  totalUnits: holding.currentUnits,
  currentNav: holding.currentNav,
  avgBuyingNAV: holding.avgBuyingNAV,
  xirr: holding.xirr,
  dividendAmount: holding.dividendAmount,
  planType: holding.product?.planType,
});

function Merger({ holding: { product } }: { holding: Holding }) {
  const [isOpen, setOpen] = useState(false);
  if (!product?.mergedFund || !product.mergerInfo) return null;
  return (
    <>
      <MergerNoticeCard mergerInfo={product.mergerInfo} onLearnMorePress={() => setOpen(true)} />
      <MergerNoticeSheet isOpen={isOpen} mergerData={product.mergerInfo} onClose={() => setOpen(false)} />
    </>
  );
}

/** The sections for units that were bought in this app. */
function AppHoldingSections({ holding }: { holding: Holding }) {
  const { navigate } = useNavigation();
  const { details } = useFolioDetails(holding);
  const statement = useLockinStatement();
  const { sipsInfo, sipsCount, product } = holding;
  const [folioNumber, productId, productName] = [folioOf(holding), productIdOf(holding), product?.name ?? ''];
  return (
    <>
      <View>
        <Divider />
        {sipsCount ? (
          <>
            <LinkRow
              icon="transactions"
              label={`Manage SIPs (${sipsInfo?.length ?? 0})`}
              onPress={() => {
                if (!sipsInfo?.length) return;
                navigate(...sipsDestination(holding, sipsInfo, RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS));
              }}
            />
            <Divider />
          </>
        ) : null}
        <LinkRow
          icon="transactions"
          label="My Transactions"
          onPress={() =>
            navigate(RouteNames.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS, { productId, productName, folioNumber })
          }
          trackingData={{
            eventName: EVENT_CARD_CLICKED,
            extraInfo: { label: 'My Transaction', fundId: productId, fundName: productName },
          }}
        />
        <Divider />
      </View>
      <AdvancedDetails
        holding={holding}
        isDocumentAvailableForDownload={details?.investmentStatus?.documentAvaliable ?? false}
        onDownloadLockInDetailsPress={() => void statement.download({ folioNumber, productId, fundName: productName })}
      />
      {statement.waiting}
    </>
  );
}

/** One holding: its fund, its value, and links to everything about it. */
export const HoldingPage = memo(function HoldingPage(props: HoldingPageProps) {
  const { holding, isShown, userInvestedIsinCodes, onLeft, onRight } = props;
  const { navigate } = useNavigation();
  const { investMore } = useInvestMore(holding);
  // Nothing is requested for a page that the user has not seen yet.
  const wasShown = useRef(false);
  wasShown.current ||= isShown;
  const productId = productIdOf(holding);
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <View style={HOLDING_STYLES.padded}>
        <HoldingHeader
          id={productId}
          imageUrl={holding.product?.imageUrl}
          isPale={holding.partialOnboarded ?? false}
          name={holding.product?.name ?? ''}
          onLeft={onLeft}
          onPress={() => investMore(true)}
          onRight={onRight}
          socialApprovalLabels={holding.product?.socialApprovalLabels}
          tags={getFundTags(holding)}
        />
        <Merger holding={holding} />
        <FolioCard
          info={folioInfo(holding)}
          onDividendCardPress={() => navigate(RouteNames.DIVIDEND_INVESTMENTS_SCREEN, { productId })}
        />
        {holding.includeImports ? null : <AppHoldingSections holding={holding} />}
      </View>
      {wasShown.current ? (
        <>
          <SimilarFunds isinCode={holding.product?.isinCode} userInvestedIsinCodes={userInvestedIsinCodes} />
          <HoldingQuote />
        </>
      ) : null}
    </ScrollView>
  );
});
