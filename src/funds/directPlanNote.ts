/** A note that the direct plan of a fund earns more than the regular one; undefined if it does not. */
export const directPlanNote = (more: string | number | null | undefined): string | undefined =>
  Number(more) > 0 ? `Direct fund provides ${more}% more than regular` : undefined;
