import { Color, type ColorToken } from '@/names/colors';
import { OrderState, OrderStatus } from '@/names/enums';
import { InvestmentType, type OrderType } from '@/names/schemaEnums';
import { ORDER_UNDER_WAY, Standing } from '@/names/standing';
import { lookup } from './lookup';

type Status = string | null | undefined;
type IconColors = readonly [icon: ColorToken, border: ColorToken];

/** A pending KYC blocks an order, whatever status the server sends for it, unless the order is cancelled. */
const heldByKyc = (kycPending: boolean | undefined, status: Status) => kycPending && status !== OrderStatus.CANCELLED;

const STATUS_LABELS: Record<OrderStatus | 'PAYMENT_PENDING' | 'SUCCESSFULLY_PROCESSED' | 'REJECTED', string> = {
  PAYMENT_ISSUE: 'Payment Issue',
  PAYMENT_PENDING: 'Payment Pending',
  KYC_PENDING: 'KYC Pending',
  KYC_PROCESSING: 'Processing',
  CREATED: 'Processing',
  PROCESSING: 'Processing',
  ORDER_UNSUCCESSFUL: 'Order Unsuccessful',
  ORDER_COMPLETE: 'Order Complete',
  SUCCESSFULLY_PROCESSED: 'Order Complete',
  CANCELLED: 'Cancelled',
  REJECTED: 'Payment failed',
  UPCOMING_ORDER: 'Order Scheduled',
  DELAY_FROM_AMC: 'Delay from AMC',
};

export function getOrderStatusLabel(status: Status, kycPending?: boolean, scheduled = false): string {
  const current = heldByKyc(kycPending, status) ? OrderStatus.KYC_PENDING : status;
  if (scheduled && current === OrderStatus.PROCESSING) return 'Processed';
  return lookup(STATUS_LABELS, current, current ?? '');
}

const UNDER_WAY: readonly Status[] = [
  // The user may have paid in another app, and the bank has not confirmed it yet.
  'PAYMENT_PENDING',
  OrderStatus.CREATED,
  OrderStatus.KYC_PROCESSING,
  OrderStatus.PROCESSING,
  OrderStatus.DELAY_FROM_AMC,
];

/** Whether a bank or fund house is processing the order, so that its status changes without the user. */
export const isUnderWay = (status: Status): boolean => UNDER_WAY.includes(status);

const ORDER_TYPES = {
  LUMPSUM_MF_ORDER_ITEM: ['Lumpsum', 'Lumpsum'],
  SIP_MF_ORDER_ITEM: ['SIP Order', 'New SIP'],
  PRIME_SIP_MF_ORDER_ITEM: ['SIP+', 'New SIP+'],
  REDEEM_MF_ORDER_ITEM: ['Redemption', 'Redemption'],
  INSTANTREDEEM_MF_ORDER_ITEM: ['Redemption', 'Redemption'],
} as const;

/** An order is new while it has no processing date. */
export function getOrderType(itemType: Status, isNew: boolean): string {
  const [usual, whenNew] = lookup(ORDER_TYPES, itemType, ['', '']);
  return isNew ? whenNew! : usual!;
}

const INVESTMENT_TYPES: Record<OrderType, InvestmentType> = {
  LUMPSUM_MF_ORDER_ITEM: InvestmentType.LUMPSUM_MF,
  SIP_MF_ORDER_ITEM: InvestmentType.SIP_MF,
  PRIME_SIP_MF_ORDER_ITEM: InvestmentType.PRIME_SIP_MF,
  REDEEM_MF_ORDER_ITEM: InvestmentType.REDEEM_MF,
  INSTANTREDEEM_MF_ORDER_ITEM: InvestmentType.INSTANTREDEEM_MF,
};

/** The cart's name for this type of order. */
export const getInvestmentType = (orderItemType: OrderType | null | undefined): InvestmentType =>
  (orderItemType && INVESTMENT_TYPES[orderItemType]) || InvestmentType.LUMPSUM_MF;

const STATE_ICONS = {
  WARNING: 'warning',
  REJECTED: Standing.failed.filled,
  ERROR: Standing.failed.filled,
  SUCCESS: Standing.done.filled,
  SUCCESSFULLY_PROCESSED: Standing.done.filled,
  CANCELLED: Standing.done.filled,
  CREATED: Standing.underWay.filled,
  PROCESSING: Standing.underWay.filled,
  SCHEDULED: Standing.toCome.filled,
};

export function getStatusIcon(state: Status, kycPending?: boolean, status?: Status): string {
  return lookup(STATE_ICONS, heldByKyc(kycPending, status) ? OrderState.WARNING : state, '');
}

export function getStatusType(state: Status, kycPending?: boolean, status?: Status): OrderState {
  return lookup(OrderState, heldByKyc(kycPending, status) ? OrderState.WARNING : state, OrderState.PROCESSING);
}

const PLAIN: IconColors = [ORDER_UNDER_WAY.step, ORDER_UNDER_WAY.border];

const STATE_COLORS: Record<string, IconColors> = {
  WARNING: [Color.Warning, Color.WarningBorder],
  REJECTED: [Color.Error, Color.ErrorBG],
  ERROR: [Color.Error, Color.ErrorBG],
  SUCCESS: [Color.Success, Color.SuccessBorder],
  CANCELLED: [Color.Success, Color.SuccessBorder],
  SCHEDULED: [Color.Icon, Color.Border1],
};

export function getStatusIconColor(state: Status): IconColors {
  return lookup(STATE_COLORS, state, PLAIN);
}

const SECONDARY_COLORS = {
  WARNING: Color.WarningSecondary,
  SUCCESS: Color.SuccessSecondary,
  ERROR: Color.ErrorSecondary,
  PROCESSING: Standing.underWay.softColor,
  NORMAL: Color.NormalSecondary,
};

export function getStatusSecondaryColor(state: Status): ColorToken {
  return lookup<ColorToken, ColorToken>(SECONDARY_COLORS, state, Color.Primary);
}

const IMPORT_ICONS = {
  WARNING: 'warning',
  REJECTED: 'status-warning-error',
  ERROR: 'status-warning-error',
  FAILED: 'status-warning-error',
  SUCCESS: Standing.done.icon,
  SUCCESSFULLY_PROCESSED: Standing.done.icon,
  CANCELLED: Standing.done.icon,
  CREATED: 'status-pending',
  SCHEDULED: 'status-pending',
  STILL_NOT_STARTED: 'status-pending',
  PROCESSING: Standing.underWay.icon,
};

/** For the steps of an import of funds held elsewhere. */
export function getImportStatusIcon(status: Status): string {
  return lookup(IMPORT_ICONS, status, '');
}

const IMPORT_COLORS: Record<string, IconColors> = {
  WARNING: [Color.Processing02, Color.WarningBorder],
  PROCESSING: [Standing.underWay.color, Standing.underWay.softColor],
  REJECTED: [Color.Text12, Color.ErrorBG],
  FAILED: [Color.Text12, Color.ErrorBG],
  ERROR: [Color.Text12, Color.ErrorBG],
  SUCCESS: [Color.Success, Color.SuccessBorder],
  CANCELLED: [Color.Success, Color.SuccessBorder],
  STILL_NOT_STARTED: [Color.Icon, Color.Border1],
  SCHEDULED: [Color.Icon, Color.Border1],
};

export function getImportStatusIconColor(status: Status): IconColors {
  return lookup(IMPORT_COLORS, status, PLAIN);
}
