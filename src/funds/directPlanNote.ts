/** What the direct plan of a fund earns above the regular one, where that is known. */
export const directPlanNote = (more: string | number | null | undefined): string | undefined =>
  Number(more) > 0 ? `Direct fund provides ${more}% more than regular` : undefined;
