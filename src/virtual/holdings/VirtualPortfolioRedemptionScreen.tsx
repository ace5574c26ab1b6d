import { useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { withFolio } from '@/app/messages/withSubject';
import { useParams } from '@/app/navigation/useNavigation';
import { usePracticeSending } from '@/invest/practice/usePracticeSending';
import { VirtualOrderType } from '@/names/schemaEnums';
import {
  ANALYTICS_COMPONENT_TITLE_MAP,
  getInvestmentInfoListForVirtualInvestment,
} from '@/portfolio/redemption/infoRows';
import { RedeemableQuantityDetails, TransactionsBreakUp } from '@/portfolio/redemption/QuantitySheets';
import { RedemptionPage, useExplained } from '@/portfolio/redemption/RedemptionPage';
import { RedemptionSuccessView } from '@/portfolio/redemption/RedemptionSuccessView';
import { limitsOf, quantityOf, redemptionFigures } from '@/portfolio/redemption/redemptionEntry';
import { useRedemptionEntry } from '@/portfolio/redemption/useRedemptionEntry';
import { useDistinctFolio } from '@/portfolio/useDistinctFolio';
import { BottomSheet } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { type VirtualHolding, VirtualHoldingView } from './VirtualHoldingView';

/** The minimum that can be redeemed of a practice holding, unless the whole holding is less. */
const MINIMUM = { minRedeemableAmount: 100, minRedeemableUnit: 2 };

/** Sends the order. `sold` is the redeemed amount in rupees, once the order is placed. */
function usePracticeSale() {
  const sending = usePracticeSending();
  const [sold, setSold] = useState<string>();
  return { ...sending, sold, setSold };
}

interface FormProps {
  holding: VirtualHolding;
  reload: () => void;
  sale: ReturnType<typeof usePracticeSale>;
}

function RedemptionForm({ holding, reload, sale: { send, stage, sold, setSold } }: FormProps) {
  const { folioNumber, productId } = useParams<'VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE'>();
  const folio = useDistinctFolio({ folioNumber, productId }, true);
  const { currentAmount, currentUnits, currentNav } = holding;
  const figures = { currentAmount, currentUnits, currentNav };
  const limits = limitsOf({
    transactionalDetails: { redeemableAmount: currentAmount, redeemableUnits: currentUnits },
    productDetails: MINIMUM,
  });
  const entry = useRedemptionEntry(limits, { prefill: false });
  const { component, isExplaining, explain, close } = useExplained();
  const { productName: name, productImageUrl: logo } = holding;
  const fundPreview = useMemo(() => ({ name, logo }), [name, logo]);

  const { mode, text, isValid, isAll } = entry;
  const sale = redemptionFigures(text, mode, isValid, { transactionalDetails: figures });
  const placeOrder = async () => {
    Keyboard.dismiss();
    const order = {
      orderType: VirtualOrderType.REDEMPTION_ORDER,
      productId: Number(productId),
      folioNumber,
      redeemAll: isAll,
      [mode]: quantityOf(text),
    };
    const outcome = await send(withFolio(holding.productName, folio), order, sale.credit, currentUnits);
    if (outcome === 'placed') setSold(sale.credit.toFixed(2));
    // The server has refused the order. The holding may have changed since it was loaded.
    else if (outcome === 'notPlaced') reload();
  };

  if (stage !== 'idle') {
    return <OnItsWay checking="Checking your order" sending="Processing your order" stage={stage} title="Redeem" />;
  }
  if (sold !== undefined) {
    const fundName = holding.productName ?? '';
    return <RedemptionSuccessView amount={sold} fundName={fundName} isVirtualOrder productId={String(productId)} />;
  }
  const quantity = {
    mode,
    transactionDetails: {
      ...figures,
      redeemableAmount: limits.amount.redeemable,
      redeemableUnits: limits.units.redeemable,
    },
    onClose: close,
  };
  const infos = getInvestmentInfoListForVirtualInvestment(
    {
      redeemableAmount: currentAmount,
      redeemableUnits: currentUnits,
      absoluteReturn: holding.returnPercentage,
      xirr: holding.xirr,
    },
    mode,
  );
  return (
    <RedemptionPage
      entry={entry}
      folio={folio}
      infos={infos}
      isFundClickable={false}
      fundPreview={fundPreview}
      nav={currentNav}
      onMore={explain}
      onSubmit={placeOrder}
      productId={String(productId)}
    >
      <BottomSheet
        borderRadius={DIMENS.radius16}
        onClose={(reason) => reason === 'user' && close()}
        open={isExplaining}
        trackingData={{ extraInfo: { label: component && ANALYTICS_COMPONENT_TITLE_MAP[component] } }}
      >
        {component === 'moreDetails' ? (
          <TransactionsBreakUp {...quantity} {...sale} enteredDetailValid={isValid} enteredText={text} />
        ) : (
          <RedeemableQuantityDetails {...quantity} />
        )}
      </BottomSheet>
    </RedemptionPage>
  );
}

/** Redeems a practice holding, by amount, by units or completely. There are no charges and no one-time code. */
export default function VirtualPortfolioRedemptionScreen() {
  const holdingKey = useParams<'VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE'>();
  const sale = usePracticeSale();
  return (
    <VirtualHoldingView
      isBeingSold={sale.stage !== 'idle' || sale.sold !== undefined}
      holdingKey={holdingKey}
      title="Redeem"
    >
      {(holding, reload) => <RedemptionForm holding={holding} reload={reload} sale={sale} />}
    </VirtualHoldingView>
  );
}
