export interface Folio {
  productId?: string | number | null;
  folioNumber?: string | null;
}

/** The folio of a holding, a SIP or an order, where another one of the same fund lies in another folio. */
export function distinctFolio({ productId, folioNumber }: Folio, listed: readonly Folio[]): string | undefined {
  const isTold = listed.some(
    (other) => String(other.productId) === String(productId) && other.folioNumber && other.folioNumber !== folioNumber,
  );
  return isTold && folioNumber ? folioNumber : undefined;
}
