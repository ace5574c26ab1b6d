import type { PennyDropResult } from '@/app/navigation/pennyDrop';
import type { fromV2ResponseStructureToV1 } from '../holdings/holdingSteps';

/** The holding to redeem, as the previous screens pass it. */
export interface HoldingToRedeem {
  investmentTransaction: ReturnType<typeof fromV2ResponseStructureToV1>;
  /** The fund as it is shown. */
  cardProps: { title: string; tags: readonly string[]; imageUrl: string };
}

export interface RedemptionRouteParams extends HoldingToRedeem {
  investment: { productId: string; folioNumber: string };
  fundName: string;
  productId: string;
  /** The result of the bank check that the redemption has waited for. */
  pennyDropResult?: PennyDropResult;
}
