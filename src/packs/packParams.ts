export interface PackRouteParams {
  packId?: string | number | null;
  /** Name and description stand there until the pack has loaded. */
  packName?: string | null;
  description?: string | null;
  /** Some callers have the plan at hand; the page loads its own. */
  pack?: unknown;
}
