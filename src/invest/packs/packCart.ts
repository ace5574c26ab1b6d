import { PaymentOrigin, ProductType } from '@/names/enums';
import { InvestmentType } from '@/names/schemaEnums';
import type { Cart } from '../cart';
import type { PaymentsRouteParams } from '../openPayment';
import { MOST, modeOf } from './PacksFlowInvestmentDetailsScreenUtils';
import { amountOf, type PackChoice } from './packChoice';

/** The mode's name in analytics. */
export const kindText = ({ isSipSelected }: Pick<PackChoice, 'isSipSelected'>) => (isSipSelected ? 'SIP' : 'One Time');

export const reportedFunds = ({ funds, isSipSelected }: PackChoice) =>
  funds.map((fund) => ({ id: fund.productId, amount: fund[modeOf(isSipSelected)].adjustedAmount ?? 0 }));

/** A pack is ordered as its single funds, each with its own amount. */
export function buildPackCart(choice: PackChoice, begunAt: number): Cart {
  const { packInfo, funds, isSipSelected, sipDay } = choice;
  const { sip, lumpSum } = packInfo;
  const type = isSipSelected ? InvestmentType.SIP_MF : InvestmentType.LUMPSUM_MF;
  return {
    begunAt,
    productId: Number(packInfo.id),
    productType: ProductType.PACK,
    name: packInfo.packName,
    minAmount: lumpSum.minAmount,
    minSipAmount: sip.minAmount,
    existingSip: 0,
    maxAmount: MOST,
    maxSipAmount: MOST,
    sipMultipleAmount: sip.multipleAmount,
    lumpsumMultipleAmount: lumpSum.multipleAmount,
    type,
    investmentAmount: 0,
    amount: 0,
    sipDate: sipDay,
    sipEnabled: sip.enabled,
    lumpSumEnabled: lumpSum.enabled,
    fundCategory: '',
    fundSubCategory: '',
    items: funds
      .map((fund) => ({
        productId: Number(fund.productId),
        minAmount: 0,
        minSipAmount: 0,
        fundWeight: 0,
        investmentType: type,
        amount: fund[modeOf(isSipSelected)].adjustedAmount ?? 0,
      }))
      // A fund that is not offered in this mode has no amount, and the server rejects items without one.
      .filter(({ amount }) => amount > 0),
    allowedSipDates: [[...packInfo.allowedSipDates]],
    isNfo: false,
  };
}

export function packPaymentParams(choice: PackChoice): PaymentsRouteParams {
  const { packInfo, isSipSelected, sipDay } = choice;
  const [id, name] = [Number(packInfo.id), packInfo.packName];
  return {
    paymentOrigin: PaymentOrigin.PACK_PAGE,
    label: 'PaymentMode',
    investmentType: kindText(choice),
    sipDate: isSipSelected ? String(sipDay) : '',
    investmentAmount: amountOf(choice),
    packId: id,
    productId: id,
    packName: name,
    productName: name,
    fundId: reportedFunds(choice),
  };
}
