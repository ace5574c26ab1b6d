import type { PennyDropResult } from '@/app/sending/pennyDrop';
import type { fromV2ResponseStructureToV1 } from '../holdings/holdingSteps';

/** The sale of one folio, as the screens that lead to it hand it over. */
export interface HoldingToRedeem {
  investmentTransaction: ReturnType<typeof fromV2ResponseStructureToV1>;
  /** How the fund is named. */
  cardProps: { title: string; tags: readonly string[]; imageUrl: string };
}

export interface RedemptionRouteParams extends HoldingToRedeem {
  investment: { productId: string; folioNumber: string };
  fundName: string;
  productId: string;
  /** Of the bank check that the redemption was waiting for. */
  pennyDropResult?: PennyDropResult;
}
