export interface PackRouteParams {
  packId?: string | number | null;
  /** Name and description are shown until the pack has loaded. */
  packName?: string | null;
  description?: string | null;
  /** Some callers pass the pack itself, but the page loads it again. */
  pack?: unknown;
}
