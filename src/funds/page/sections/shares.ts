/** What a fund holds: a security, a sector or a kind of instrument, with its part of the fund in percent. */
export interface Share {
  name: string | null | undefined;
  /** Missing altogether, it stands where it came. */
  percent?: number | null;
}

const SHORT = 6;

/** The largest first. An entry without a percentage of its own counts as equal to its neighbours. */
function bySize(shares: readonly Share[]): Share[] {
  return [...shares].sort((one, other) =>
    one.percent === undefined || other.percent === undefined ? 0 : (other.percent ?? 0) - (one.percent ?? 0),
  );
}

/**
 * The rows of a list in its short or its whole form. Entries without a name or a share draw no row, but they take one
 * of the places of the short form.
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

/** What is worth knowing of a fund of this category. */
export const tabsOf = (category: string | null | undefined): string[] =>
  TABS[category?.toUpperCase() ?? ''] ?? ['Holdings', 'Sectors', 'Instruments'];
