import { isListedEquity, type Sale } from './capitalGains';
import { asText, atLeastZero } from './money';
import type { TaxReturn } from './records';
import { cost, selectedTax } from './summary';

/** Whether a sale at an exchange is not marked as taxed with STT, although exchanges always collect this tax. */
const lacksTransactionTax = (sale: Sale): boolean =>
  sale.kind === 'share' && isListedEquity(sale.record) && sale.record.isSttPaid !== true;

/** The additional tax that the user pays because these sales lack the mark. */
function costOfLackingIt(lacking: readonly Sale[], taxReturn: TaxReturn): number {
  const marked = (sale: Sale) => ({ ...sale, record: { ...sale.record, isSttPaid: true } }) as Sale;
  const sales = taxReturn.sales.map((sale) => (lacking.includes(sale) ? marked(sale) : sale));
  return atLeastZero(cost(selectedTax(taxReturn)) - cost(selectedTax({ ...taxReturn, sales })));
}

/** For one sale or for several. The cost for several is not the sum, since 1,00,000 of all gains are tax-free once. */
export function transactionTaxView(sales: readonly Sale[], taxReturn: TaxReturn) {
  const lacking = sales.filter(lacksTransactionTax);
  return {
    lacksStt: lacking.length > 0,
    costOfLackingStt: () => asText(lacking.length > 0 ? costOfLackingIt(lacking, taxReturn) : 0),
  };
}
