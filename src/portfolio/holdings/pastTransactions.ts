import type { GetInvestmentDetailsV2Query } from '@/api/documents/transactions.generated';
import type { GetAllVirtualInvestmentsQuery } from '@/api/documents/virtual.generated';
import { Color, type ColorToken } from '@/names/colors';
import { Standing } from '@/names/standing';
import { getFormattedDate, readTime } from '@/services/dates';
import { lookup } from '@/services/lookup';
import { figureText } from '@/services/rupeeFormat';

type Details = NonNullable<GetInvestmentDetailsV2Query['getInvestmentDetailsV2']>;
type RealTransaction = NonNullable<Details['transactions']>[number];

type Kind = 'lumpsum' | 'sip' | 'redemption';

export interface TransactionStatus {
  text: string;
  icon: string;
  color: ColorToken;
  border: ColorToken;
}

/** The data of one card, for real and for practice money. */
export interface TransactionCardInfo {
  investmentType: string;
  kind: Kind | null;
  navDateString: string;
  amount: number;
  amountString: string;
  status: TransactionStatus | null;
  units: string;
  nav: string;
  currentValueString: string;
  currentValueColor: ColorToken;
  lockinPeriodString: string;
  orderItemExternalId: string | null;
  transactionDate: string;
}

const KINDS: Record<string, readonly [text: string, kind: Kind]> = {
  LUMPSUM_MF: ['Lumpsum Investment', 'lumpsum'],
  LUMPSUM: ['Lumpsum Investment', 'lumpsum'],
  SIP_MF: ['SIP Investment', 'sip'],
  SIP: ['SIP Investment', 'sip'],
  PRIME_SIP_MF: ['SIP Investment', 'sip'],
  SWITCH_IN: ['Switch In', 'sip'],
  REDEEM_MF: ['Redemption', 'redemption'],
  REDEMPTION: ['Redemption', 'redemption'],
  INSTANTREDEEM_MF: ['Instant Redemption', 'redemption'],
};

const { done, underWay, failed } = Standing;
const STATUSES: Record<string, TransactionStatus> = {
  PROCESSING: { text: 'Processing', icon: underWay.filled, color: underWay.color, border: underWay.softColor },
  COMPLETE: { text: 'Complete', icon: done.filled, color: done.color, border: done.softColor },
  FAILED: { text: 'Failed', icon: failed.filled, color: failed.color, border: failed.softColor },
  REVERSAL: { text: 'Reversal', icon: done.filled, color: Color.Text3, border: Color.Border1 },
};

/** "5400.5", ungrouped on purpose */
const plain = (value: number | null | undefined) =>
  value ? figureText(value, { decimals: { upTo: 2 }, grouped: false }) : undefined;

interface Transaction extends Omit<RealTransaction, '__typename' | 'type' | 'status' | 'navDate'> {
  type?: string | null;
  status?: string | null;
  navDate?: string | number | null;
}

function lockinText({ maturityDate, lockinPeriod }: Transaction): string {
  const isLocked = (lockinPeriod ?? 0) > 0 && readTime(maturityDate) > Date.now();
  return isLocked ? `Lock-in until ${getFormattedDate(maturityDate)}` : '';
}

function valueColor(isRedemption: boolean, value: number, amount: number): ColorToken {
  if (isRedemption || !value || !amount) return Color.Text3;
  return value >= amount ? Color.Text13 : Color.Text29;
}

export function getCard(transaction: Transaction): TransactionCardInfo {
  const [investmentType, kind] = lookup(KINDS, transaction.type, ['-', null] as const);
  const isRedemption = kind === 'redemption';
  const amount = Math.abs(transaction.amount ?? 0);
  const value = isRedemption ? 0 : Math.abs(transaction.currentValue ?? 0);
  return {
    investmentType,
    kind,
    navDateString: transaction.navDate ? getFormattedDate(transaction.navDate) : 'NAV Date: --',
    amount,
    amountString: amount ? `₹ ${plain(amount)}` : '-',
    status: lookup(STATUSES, transaction.status, null),
    units: plain(transaction.units) ?? '--',
    nav: `₹ ${plain(transaction.nav) ?? '--'}`,
    currentValueString: `₹ ${plain(value) ?? '--'}`,
    currentValueColor: valueColor(isRedemption, value, amount),
    lockinPeriodString: lockinText(transaction),
    orderItemExternalId: transaction.orderItemExternalId ?? null,
    transactionDate: transaction.transactionDate ?? '',
  };
}

export const getDataForRealInvestment = (details: Details | null | undefined): TransactionCardInfo[] | null =>
  details ? (details.transactions ?? []).map(getCard) : null;

/** The practice portfolio uses another text for completed transactions. */
export function getDataForVirtualInvestment(
  answer: GetAllVirtualInvestmentsQuery,
  { productId, folioNumber }: { productId: string | number; folioNumber: string },
): TransactionCardInfo[] {
  const holding = (answer.allVirtualInvestments ?? []).find(
    (one) => one.folioNumber === folioNumber && one.productId === Number(productId),
  );
  return (holding?.allTransactions ?? []).map(({ transactionType, currentAmount, transactionDate, ...rest }) => {
    const card = getCard({
      ...rest,
      type: transactionType,
      currentValue: currentAmount,
      transactionDate: String(transactionDate ?? ''),
    });
    const isDone = rest.status === 'COMPLETE';
    return isDone && card.status ? { ...card, status: { ...card.status, text: 'COMPLETE' } } : card;
  });
}
