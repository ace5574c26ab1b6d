import { usePollWhile } from '@/api/onReturn';
import { getOrderStatusLabel, getStatusIcon, getStatusType, isUnderWay } from '@/services/orderStatus';
import { Tag } from '@/ui/widgets/Tag';

interface OrderStatusTagProps {
  status: string | null | undefined;
  state: string | null | undefined;
  /** The user's KYC is pending, which delays every order that is not cancelled. */
  isKycPending: boolean;
  /**
   * For the header of the order's own page: the tag is filled, and a scheduled order in progress counts as processed.
   */
  isHead?: boolean;
  isScheduled?: boolean;
}

/** The status of an order. */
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
