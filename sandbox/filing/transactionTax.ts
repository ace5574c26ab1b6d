import { isListedEquity, type Sale } from './capitalGains';
import { asText, atLeastZero } from './money';
import type { TaxReturn } from './records';
import { cost, selectedTax } from './summary';

/** Sold at an exchange, where the securities transaction tax (STT) is taken from everybody, yet none is noted. */
const lacksTransactionTax = (sale: Sale): boolean =>
  sale.kind === 'share' && !sale.isBegun && isListedEquity(sale.record) && sale.record.isSttPaid !== true;

/** What somebody pays more for it: their tax against the one of the same return with the mark on these sales. */
function costOfLackingIt(lacking: readonly Sale[], taxReturn: TaxReturn): number {
  const marked = (sale: Sale) => ({ ...sale, record: { ...sale.record, isSttPaid: true } }) as Sale;
  const sales = taxReturn.sales.map((sale) => (lacking.includes(sale) ? marked(sale) : sale));
  return atLeastZero(cost(selectedTax(taxReturn)) - cost(selectedTax({ ...taxReturn, sales })));
}

/** Of one sale, or of all together, which costs something else than each alone: a lakh of their gains is free once. */
export function transactionTaxView(sales: readonly Sale[], taxReturn: TaxReturn) {
  const lacking = sales.filter(lacksTransactionTax);
  return {
    lacksStt: lacking.length > 0,
    costOfLackingStt: () => asText(lacking.length > 0 ? costOfLackingIt(lacking, taxReturn) : 0),
  };
}
