import { useMemo } from 'react';
import { usePollWhile } from '@/api/onReturn';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { QueryView } from '@/ui/widgets/QueryView';
import { useLockinStatement } from '../holdings/useLockinStatement';
import { useDistinctFolio } from '../useDistinctFolio';
import { CheckingOrder } from './CheckingOrder';
import { useGetRedemptionDetailsQuery } from './documents.generated';
import { getInvestmentInfoList } from './infoRows';
import { RedemptionInfoSheet } from './RedemptionInfoSheet';
import { RedemptionOtpSheets } from './RedemptionOtpSheets';
import { RedemptionPage, RedemptionWaiting, useExplained } from './RedemptionPage';
import { RedemptionSuccessView } from './RedemptionSuccessView';
import { limitsOf, type RedemptionDetails, redemptionFigures } from './redemptionEntry';
import { useRedemptionEntry } from './useRedemptionEntry';
import { useRedemptionOrder } from './useRedemptionOrder';

function useKnownFund() {
  const { cardProps } = useParams<'REDEMPTION_V2_ROUTE'>();
  return useMemo(() => ({ name: cardProps.title, logo: cardProps.imageUrl }), [cardProps]);
}

function RedemptionForm({ details, folio }: { details: RedemptionDetails; folio: string | undefined }) {
  const { investment, investmentTransaction, fundName } = useParams<'REDEMPTION_V2_ROUTE'>();
  const fundPreview = useKnownFund();
  const entry = useRedemptionEntry(limitsOf(details));
  const order = useRedemptionOrder(details, entry, folio);
  const statement = useLockinStatement();
  const { component, isExplaining, explain, close } = useExplained();

  const { currentNav, currentNavDate } = details.transactionalDetails ?? {};
  const { stage, ending } = order;
  // At the cut-off time the next NAV date applies, which the user has to see before selling.
  usePollWhile(stage === 'idle' && !ending);
  useBackButton(() => {
    const isRefused = ending?.is === 'refused';
    if (isRefused) order.dropEnding();
    return isRefused;
  });
  if (stage !== 'idle') {
    return <OnItsWay checking="Checking your order" sending="Processing your order" stage={stage} title="Redeem" />;
  }
  if (ending?.is === 'placed') {
    return <RedemptionSuccessView amount={ending.amount} fundName={fundName} productId={investment.productId} />;
  }
  if (ending?.is === 'refused') return <GenericErrorPage message={ending.text} onBackPressed={order.dropEnding} />;
  if (order.isUnknown) return <CheckingOrder onBack={order.goBack} />;

  const figures = redemptionFigures(entry.text, entry.mode, entry.isValid, details);
  return (
    <RedemptionPage
      entry={entry}
      folio={folio}
      infos={getInvestmentInfoList(details, entry.mode, figures)}
      fundPreview={fundPreview}
      nav={currentNav}
      navDate={currentNavDate}
      onMore={explain}
      onSubmit={order.submit}
      productId={investmentTransaction.product.id}
    >
      <RedemptionInfoSheet
        component={component}
        details={details}
        entry={entry}
        figures={figures}
        onClose={close}
        onDownloadDetails={() => {
          close();
          void statement.download({ ...investment, fundName });
        }}
        open={isExplaining}
      />
      {statement.waiting}
      <RedemptionOtpSheets otp={order.otp} />
    </RedemptionPage>
  );
}

const isComplete = ({ transactionalDetails, productDetails, timelines }: RedemptionDetails) =>
  transactionalDetails && productDetails && timelines;

/** Sells units of one folio: an amount, a number of units, or everything. */
export default function RedemptionScreenv2() {
  const { goBack } = useNavigation();
  const { investment, investmentTransaction } = useParams<'REDEMPTION_V2_ROUTE'>();
  const fundPreview = useKnownFund();
  const folio = useDistinctFolio(investment);
  const query = useGetRedemptionDetailsQuery({
    variables: { ...investment, fetchOngoingOrders: true },
    fetchPolicy: 'network-only',
  });
  return (
    <QueryView
      failure={(retry) => <GenericErrorPage onBackPressed={goBack} onReload={retry} />}
      pick={({ getRedemptionDetails: details }) => (details && isComplete(details) ? details : null)}
      query={query}
      waiting={
        <RedemptionWaiting folio={folio} fundPreview={fundPreview} productId={investmentTransaction.product.id} />
      }
    >
      {(details) => <RedemptionForm details={details} folio={folio} />}
    </QueryView>
  );
}
