import { BottomSheet } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ApplicableNavInfo, ExpectedCompletionInfo } from './DateNotice';
import { ExitLoadDetailsBottomsheet } from './ExitLoadDetailsBottomsheet';
import { ANALYTICS_COMPONENT_TITLE_MAP, type RedemptionComponent } from './infoRows';
import { RedeemableQuantityDetails, TransactionsBreakUp } from './QuantitySheets';
import type { RedemptionDetails, RedemptionFigures } from './redemptionEntry';
import type { RedemptionEntry } from './useRedemptionEntry';

interface ContentProps {
  component: RedemptionComponent | undefined;
  details: RedemptionDetails;
  entry: RedemptionEntry;
  figures: RedemptionFigures;
  onDownloadDetails: () => void;
  onClose: () => void;
}

function Content({ component, details, entry, figures, onDownloadDetails, onClose }: ContentProps) {
  const { productDetails, timelines, transactionalDetails, exitLoadDetails } = details;
  const { mode, text, isValid } = entry;
  const amcName = productDetails?.issuingAuthority;
  const quantity = { mode, transactionDetails: transactionalDetails ?? {}, onDownloadDetails, onClose };
  switch (component) {
    case 'applicableNav':
      return (
        <ApplicableNavInfo
          applicableDate={timelines?.applicableNavDate}
          isHoliday={timelines?.isMarketHoliday ?? false}
          onClose={onClose}
        />
      );
    case 'expectedNav':
      return (
        <ExpectedCompletionInfo amcName={amcName} expectedDate={timelines?.expectedCompletionDate} onClose={onClose} />
      );
    case 'redeemableAmt':
    case 'redeemableUnits':
      return <RedeemableQuantityDetails {...quantity} />;
    case 'moreDetails':
      return <TransactionsBreakUp {...quantity} {...figures} enteredDetailValid={isValid} enteredText={text} />;
    case 'exitLoad':
      return (
        <ExitLoadDetailsBottomsheet
          amcName={amcName}
          exitLoadData={exitLoadDetails}
          mode={mode}
          onClose={onClose}
          redeemableAmount={
            mode === 'amount' ? transactionalDetails?.redeemableAmount : transactionalDetails?.redeemableUnits
          }
        />
      );
    default:
      return null;
  }
}

/** Explains one of the facts on the redemption screen. */
export function RedemptionInfoSheet({ open, ...content }: ContentProps & { open: boolean }) {
  const label = content.component && ANALYTICS_COMPONENT_TITLE_MAP[content.component];
  return (
    <BottomSheet
      borderRadius={DIMENS.radius16}
      onClose={(reason) => reason === 'user' && content.onClose()}
      open={open}
      trackingData={{ extraInfo: { label } }}
    >
      <Content {...content} />
    </BottomSheet>
  );
}
