import type { RedemptionMode } from '../exitLoad';
import { saleProblem } from '../instantRules';
import { quantityOf } from '../redemptionEntry';
import type { HoldingToRedeem } from '../redemptionParams';

type Holding = HoldingToRedeem['investmentTransaction'];

/** Why the entered quantity can't be sold; empty if it can. */
export function estimateProblem(text: string, mode: RedemptionMode, holding: Holding): string {
  const quantity = quantityOf(text);
  const { minRedeemableAmount, minRedeemableUnit } = holding.product.referProduct;
  if (mode === 'amount') {
    if (quantity <= 0) return `Enter amount more than or equal to ${minRedeemableAmount}`;
    return saleProblem(quantity, holding, minRedeemableAmount);
  }
  if (quantity <= 0) return `Enter units more than ${minRedeemableUnit}`;
  if (quantity < minRedeemableUnit) return `Minimum redeemable units is ${minRedeemableUnit}`;
  return quantity > (holding.redeemableUnits ?? 0) ? "You don't have enough units to redeem" : '';
}
