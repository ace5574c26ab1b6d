import { isListedEquity, type Sale } from './capitalGains';
import { atLeastZero } from './money';
import type { TaxReturn } from './records';
import { cost, selectedTax } from './summary';

/** Sold at an exchange, where the securities transaction tax (STT) is taken from everybody, yet none is noted. */
export const lacksTransactionTax = (sale: Sale): boolean =>
  sale.kind === 'share' && !sale.isBegun && isListedEquity(sale.record) && sale.record.isSttPaid !== true;

/** What somebody pays more for it: their tax against the one of the same return with the mark on this sale. */
export function costOfLackingIt(sale: Sale, taxReturn: TaxReturn): number {
  if (!lacksTransactionTax(sale)) return 0;
  const marked = { ...sale, record: { ...sale.record, isSttPaid: true } } as Sale;
  const sales = taxReturn.sales.map((one) => (one === sale ? marked : one));
  return atLeastZero(cost(selectedTax(taxReturn)) - cost(selectedTax({ ...taxReturn, sales })));
}
