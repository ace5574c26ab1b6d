import type { InvestmentTransactionsV2ResponseListFieldsFragment } from '@/api/documents/transactions.generated';
import { UseCase } from '@/names/schemaEnums';

/** One fund in one folio. */
export type Holding = InvestmentTransactionsV2ResponseListFieldsFragment;

/** "Equity", "Direct", "Large Cap"; unknown tags are left out. */
export function getFundTags({ product, purchaseMode }: Pick<Holding, 'product' | 'purchaseMode'>): string[] {
  const plan = purchaseMode && (purchaseMode === UseCase.DIRECT ? 'Direct' : 'Regular');
  return [product?.category, plan, product?.subCategory].filter((tag) => !!tag) as string[];
}
