export interface Folio {
  productId?: string | number | null;
  folioNumber?: string | null;
}

/**
 * The folio number of a holding, a SIP or an order if the list has the same fund in another folio, too; otherwise
 * undefined, since the fund's name is enough.
 */
export function distinctFolio({ productId, folioNumber }: Folio, listed: readonly Folio[]): string | undefined {
  const isNeeded = listed.some(
    (other) => String(other.productId) === String(productId) && other.folioNumber && other.folioNumber !== folioNumber,
  );
  return isNeeded && folioNumber ? folioNumber : undefined;
}
