import { StyleSheet } from 'react-native';
import { useParams } from '@/app/navigation/useNavigation';
import { FolioCard } from '@/portfolio/holdings/FolioCard';
import { HoldingQuote } from '@/portfolio/holdings/HoldingQuote';
import { getFormattedDate } from '@/services/dates';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { ProductInfoHeader } from './ProductInfoHeader';
import { VirtualSipInfo } from './VirtualSipInfo';
import { type VirtualSip, VirtualSipsView } from './VirtualSipsView';

export interface VirtualPortfolioSipDetailsParams {
  sipId: string;
}

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.largeMargin },
});

const sipInfo = (sip: VirtualSip) => ({
  folioNumber: sip.folioNumber ?? '',
  currentAmount: sip.currentAmount,
  investedAmount: sip.purchaseAmount,
  oneDayReturnAmount: sip.returnMap ? sip.returnMap.RETURN_ONE_DAY : 0,
  oneDayReturnPercentage: sip.percentReturnMap ? sip.percentReturnMap.RETURN_ONE_DAY : 0,
  totalReturnAmount: sip.returnValue,
  totalReturnPercentage: sip.returnPercentage,
  totalUnits: sip.currentUnits,
  currentNav: sip.currentNav,
  avgBuyingNAV: sip.avgBuyingNav,
  xirr: sip.xirr,
  sipStartDate: getFormattedDate(sip.startDate),
  sipInstallments: sip.instalments,
});

/** One practice SIP: its fund, dates and returns. */
export default function VirtualFolioSipDetailsScreen() {
  const { sipId } = useParams<'VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE'>();
  return (
    <VirtualSipsView title="SIP details">
      {(sips) => {
        const sip = sips.find((one) => one.sipId === sipId);
        if (!sip) return null;
        return (
          <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
            <ProductInfoHeader {...sip} />
            <VirtualSipInfo sipDetail={sip} />
            <FolioCard forSip info={sipInfo(sip)} />
            <HoldingQuote />
          </ScrollView>
        );
      }}
    </VirtualSipsView>
  );
}
