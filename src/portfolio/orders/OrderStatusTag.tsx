import { usePollWhile } from '@/api/onReturn';
import { getOrderStatusLabel, getStatusIcon, getStatusType, isUnderWay } from '@/services/orderStatus';
import { Tag } from '@/ui/widgets/Tag';

interface OrderStatusTagProps {
  status: string | null | undefined;
  state: string | null | undefined;
  /** The user's own KYC holds up every order that is not cancelled. */
  isKycPending: boolean;
  /** At the head of an order's own page: filled, and a scheduled order that is under way counts as processed. */
  isHead?: boolean;
  isScheduled?: boolean;
}

/** How an order stands, in a word. */
export function OrderStatusTag({ status, state, isKycPending, isHead = false, isScheduled }: OrderStatusTagProps) {
  usePollWhile(isUnderWay(status));
  return (
    <Tag
      contrast={isHead}
      icon={getStatusIcon(state, isKycPending, status)}
      label={getOrderStatusLabel(status, isKycPending, isScheduled)}
      type={isHead ? getStatusType(state, isKycPending) : getStatusType(state, isKycPending, status)}
    />
  );
}
