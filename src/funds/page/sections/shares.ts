/** A security, a sector or a type of instrument that a fund invests in, with its share in percent. */
export interface Share {
  name: string | null | undefined;
  /** If it is undefined, the entry keeps its position when the list is sorted. */
  percent?: number | null;
}

const SHORT = 6;

/** Sorts the largest shares first. */
function bySize(shares: readonly Share[]): Share[] {
  return [...shares].sort((one, other) =>
    one.percent === undefined || other.percent === undefined ? 0 : (other.percent ?? 0) - (one.percent ?? 0),
  );
}

/**
 * The rows of the short or the whole list. Entries without a name or a share have no row, but count towards the length
 * of the short list.
 */
export function rowsOf(shares: readonly Share[], isWhole: boolean) {
  const sorted = bySize(shares);
  const shown = isWhole ? sorted : sorted.slice(0, SHORT);
  return {
    isLong: sorted.length > SHORT,
    rows: shown.flatMap(({ name, percent }) => (name && percent ? [{ name, value: percent }] : [])),
  };
}

const TABS: Record<string, string[]> = { EQUITY: ['Holdings', 'Sectors'], DEBT: ['Holdings', 'Instruments'] };

/** The tabs that make sense for a fund of this category. */
export const tabsOf = (category: string | null | undefined): string[] =>
  TABS[category?.toUpperCase() ?? ''] ?? ['Holdings', 'Sectors', 'Instruments'];
